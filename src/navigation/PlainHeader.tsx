/** The header bar in its plainest form: the way home, and the way to the user's settings. */
import type { ReactNode } from "react";
import { createRoot } from "react-dom/client";
import { authMgr } from "../core/session/authMgr";
import { getHomeLink } from "../core/start/namespace";
import { UserAvatar } from "../ui-kit/people/UserAvatar";
import { openMenuLink } from "./menu/openMenuLink";
import "./plainShell.css";

export function renderPlainHeader(parent: HTMLElement): void {
  createRoot(parent).render(<PlainHeader />);
}

function PlainHeader(): ReactNode {
  const user = authMgr.getUser();
  return (
    <>
      <a className="plain-header-home home-link" href={getHomeLink()}>
        {authMgr.getBranch(true)?.name}
      </a>
      {user && (
        <a
          className="plain-header-user"
          href="/settings"
          onClick={(event) => openMenuLink(event.nativeEvent)}
        >
          <UserAvatar user={user} size={32} />
          {user.firstName} {user.lastName}
        </a>
      )}
    </>
  );
}
