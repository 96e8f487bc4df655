/** The article of a post in lists and details. */
import styled from "@emotion/styled";
import { App } from "../../core/config/App";
import { KitThemeColors } from "../../ui-kit/theme/KitThemeColors";

export const StyledPost = styled.article`
  padding: ${() => (App.isMobile ? "12px" : 0)} 0 5px;
  margin-bottom: ${() => (App.isMobile ? "12px" : 0)};
  border-bottom: 1px solid ${KitThemeColors.hairlineColor};

  .news-detail-post-content {
    margin-top: 15px;
  }
`;
