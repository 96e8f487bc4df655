/** Large screens: the link above a page that stands below another one. Phones have a button in the header. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import { authMgr } from "../../core/session/authMgr";
import { Icon } from "../../ui-kit/icons/Icon";
import { openInApp } from "../links/openInApp";
import "./way-back.css";

export function WayBack({ href, title }: { href: string; title: string }): ReactNode {
  if (App.isMobile) return null;
  return (
    <a className="way-back" href={href} onClick={openInApp}>
      <Icon name="back" />
      {title}
    </a>
  );
}

export function BackToSettings(): ReactNode {
  const t = useTranslate();
  const list = authMgr.getUser() ? "settings" : "about";
  return <WayBack href={`/${list}`} title={t(`${list}.title`)} />;
}
