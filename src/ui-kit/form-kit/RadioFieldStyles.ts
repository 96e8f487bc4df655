/** The parts of a radio option: Container > SelectionInput > Wrapper > (CheckWrapper > CheckIndicator), Label. */
import styled from "@emotion/styled";
import { centredFlex } from "./KitStyles";

export const Container = styled.div`
  margin: 8px;
  font-size: 14px;
`;

/**
 * A span, because it sits in the label of `SelectionInput`, where a div is not valid.
 */
export const Wrapper = styled.span`
  display: flex;
  align-items: center;
`;

export const CheckWrapper = styled.span`
  ${centredFlex}
  flex: none;
  width: 16px;
  height: 16px;
  border: 1px solid #d6d6d6;
  border-radius: 50%;
  background: #f0f0f0;
`;

/**
 * With forced colours the browser would replace the grey, and the dot could vanish in its circle;
 * a system colour is kept.
 */
export const CheckIndicator = styled.span`
  width: 8px;
  height: 8px;
  border-radius: 50%;
  background: #646464;

  @media (forced-colors: active) {
    background: Highlight;
  }
`;

export const Label = styled.span`
  margin-left: 10px;
  line-height: 1.4;
`;
