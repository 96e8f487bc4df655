/** The first few people behind a number, who lead to the list of all. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { Id, ResultPage, UserRecord } from "../../core/api/records";
import { App } from "../../core/config/App";
import { pages } from "../../core/page/pages";
import { openPage } from "../../ui-kit/lazy/openPage";
import { AvatarInitials } from "../../ui-kit/people/Avatar";
import { UserAvatar } from "../../ui-kit/people/UserAvatar";

export interface ReactingPeopleProps {
  type: "acknowledges" | "likes";
  postId: Id;
  total: number;
  page: ResultPage<{ user?: UserRecord }>;
}

/**
 * How many people `others` takes as already pictured. The pictures are not cut to this number
 * here, so `page` has to bring no more entries than this.
 */
const shown = 3;
const size = 40;

export function ReactingPeople({ type, postId, total, page }: ReactingPeopleProps): ReactNode {
  const t = useTranslate();
  // Stands below `useTranslate`, because a hook must not be skipped on some renders.
  if (total === 0) return null;
  const title = t(`statistics.${type}.users`);
  // With 5 people this is 2 and reads "+2"; with 3 or fewer no extra circle appears. 102 people
  // give "+99", and from 103 on it is "..." so that the text fits the circle.
  const others = total - shown;
  // The click hands over `postID` and `type`, the names under which the user list page reads its
  // data. Entries without a user get no picture but still count in `total`.
  return (
    <button
      type="button"
      className="reacting-people"
      aria-label={title}
      title={App.isTouchDevice ? undefined : title}
      onClick={() => void openPage(pages().userList, { postID: postId, type })}
    >
      {page.data?.map(({ user }) => user && <UserAvatar key={user.id} user={user} size={size} />)}
      {others > 0 && (
        <AvatarInitials
          className="user-pic others"
          size={size}
          style={{ backgroundColor: "var(--statistics-color)", fontSize: 14 }}
        >
          {others > 99 ? "..." : `+${others}`}
        </AvatarInitials>
      )}
    </button>
  );
}
