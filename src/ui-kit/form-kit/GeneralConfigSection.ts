import styled from "@emotion/styled";

/** The device tiles beside each other. */
export const DeviceCheckboxWrapper = styled.div`
  display: flex;
  justify-content: flex-start;
`;

/** Two radio options, and below them the field that the second one asks for. */
export const GroupVisibilityWrapper = styled.div`
  width: 100%;
  padding-top: 4px;

  > * + * + * {
    margin-top: 16px;
  }
`;
