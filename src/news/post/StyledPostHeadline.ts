/** The headline of a post. */
import styled from "@emotion/styled";
import { tokens } from "../../ui-kit/theme/tokens";

export const StyledPostHeadline = styled.h2`
  font: ${tokens.font.title};
  overflow-wrap: anywhere;
  hyphens: auto;
`;
