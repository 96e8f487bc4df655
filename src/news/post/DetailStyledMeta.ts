/** The line below a post that says who wrote it, and when. */
import styled from "@emotion/styled";
import { ColorPalette } from "../../ui-kit/theme/ColorPalette";

export const DetailStyledMeta = styled.div`
  margin-top: 15px;
  font-size: 13px;
  font-weight: 300;
  line-height: 150%;
  color: ${({ theme }) => theme.colors?.textGreyBase ?? ColorPalette.textGreyBase};

  a {
    color: inherit;
  }
`;
