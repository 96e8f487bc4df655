/** Stands where a feed has no posts yet. */
import { css } from "@emotion/react";
import type { ReactNode } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { ButtonStyled } from "../../../ui-kit/button/ButtonStyled";
import { Icon } from "../../../ui-kit/icons/Icon";
import { tokens } from "../../../ui-kit/theme/tokens";

export function EmptyFeed({ onReload }: { onReload: () => unknown }): ReactNode {
  const t = useTranslate();
  return (
    <div className="blank-slate" css={look}>
      <Icon name="article" />
      <h2>{t("feed.empty.title")}</h2>
      <p>{t("feed.empty")}</p>
      <ButtonStyled flavorLight text={t("feed.error.reload")} onClick={onReload} />
    </div>
  );
}

const look = css`
  display: grid;
  justify-items: center;
  gap: ${tokens.space[2]};
  padding: ${tokens.space[8]} ${tokens.space[4]};
  text-align: center;

  .yq-icon-article {
    font-size: 48px;
    color: ${tokens.color.accent};
  }

  p {
    max-width: 440px;
    margin-bottom: ${tokens.space[3]};
    color: ${tokens.color.textSecondary};
  }

  button {
    padding: 0 ${tokens.space[3]};
    border-radius: ${tokens.radius.small};
  }
`;
