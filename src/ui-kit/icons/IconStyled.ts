/** A span in the icon font, by which styled components select the icons inside them. */
import styled from "@emotion/styled";
import { iconFont } from "./Icon";

export const IconStyled = styled.span(iconFont);
