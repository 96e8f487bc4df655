/** The groups that somebody may join or leave, each with a switch that works at once. */
import { useTranslate } from "../../core/adapters/i18n";
import { useQuery } from "@tanstack/react-query";
import { type ReactNode, useRef, useState } from "react";
import { api, type CallSession } from "../../core/api/api";
import { inTime } from "../../core/api/inTime";
import { path } from "../../core/api/path";
import type { Group, Id } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { ErrorBlankSlate } from "../../ui-kit/blank-slate/ErrorBlankSlate";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { SearchInput } from "../../ui-kit/search-field/SearchInput";
import { LoaderSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import "./groups.css";

export interface GroupListProps {
  userID: Id;
  /** The user's groups so far. */
  memberOf: Id[];
  /** For a user whose session the app has not taken over. */
  session?: CallSession;
  /** The user has joined or left a group. */
  onChange?: (group: Id, isMember: boolean) => void;
}

const pageSize = 100;
/** So many are found at a glance. */
const searchableFrom = 8;

/**
 * Gathers the pages into one list, with the count so far as the next offset. With a total of 250
 * and full pages it asks at 0, 100 and 200, then stops.
 */
async function loadGroups(session?: CallSession): Promise<Group[]> {
  const groups: Group[] = [];
  for (;;) {
    const page = await api.getGroups({ public: true, limit: pageSize, offset: groups.length, ...session });
    groups.push(...(page.data ?? []));
    // An empty page ends the loop even if the total promises more, or it would ask forever. A
    // missing total counts as 0, so the first page is then the last.
    if (!page.data?.length || groups.length >= (page.total ?? 0)) return groups;
  }
}

/**
 * With `||`, an empty title or name falls through to the next one too, down to the dash.
 */
const nameOf = ({ name, lastName, config }: Group) =>
  i18n.getContent(config?.localization)?.title || name || lastName || "-";

export function GroupList({ userID, memberOf, session, onChange }: GroupListProps): ReactNode {
  const t = useTranslate();
  const {
    data: groups,
    isError,
    refetch,
  } = useQuery({ queryKey: ["groups", userID], queryFn: () => loadGroups(session) });
  // `memberOf` gives only the starting state. From then on the switches follow this list, whatever
  // the prop becomes.
  const [joined, setJoined] = useState(memberOf);
  const [term, setTerm] = useState("");

  // Works on the latest list, as several groups may be saved at once. An id that got in twice does
  // no harm: `includes` finds it, and `filter` drops each copy.
  const mark = (group: Id, isMember: boolean) =>
    setJoined((others) => (isMember ? [...others, group] : others.filter((id) => id !== group)));

  // Catches a failed request itself, so the promise kept in `saved` resolves and the next choice
  // for the same group still gets its turn.
  const save = async (group: Id, joins: boolean) => {
    try {
      const how = { type: joins ? "POST" : "DELETE", needsAnswer: true };
      await inTime(api.call(path`groups/${group}/users/${userID}`, session, how));
      onChange?.(group, joins);
    } catch (error) {
      // Sets the switch back, since `toggle` moved it before the server had answered.
      mark(group, !joins);
      defaultOnError(error);
    }
  };
  /** By group, one after the other: the last choice counts. */
  const saved = useRef(new Map<Id, Promise<void>>());
  // Moves the switch first and queues the request behind the group's former one. On and off in
  // quick succession sends POST, then DELETE once the first save has ended; other groups do not
  // wait.
  const toggle = (group: Id, joins: boolean) => {
    mark(group, joins);
    const before = saved.current.get(group) ?? Promise.resolve();
    saved.current.set(
      group,
      before.then(() => save(group, joins)),
    );
  };

  // Has to come before the check of `groups`, which are missing after a failed first load too: the
  // spinner would stay.
  if (isError) return <ErrorBlankSlate onReloadClick={refetch} />;
  if (!groups) return <LoaderSpinner asRelative />;
  const found = groups.filter((group) => nameOf(group).toLowerCase().includes(term.trim().toLowerCase()));
  return (
    <div className="group-list">
      {groups.length >= searchableFrom && (
        <SearchInput placeholder={t("groupManager.search.placeholder")} onQuery={setTerm} />
      )}
      {found.length === 0 && <BlankSlate isSearching={term.trim() !== ""} />}
      <ul>
        {found.map((group) => (
          <li key={group.id}>
            <label>
              <span className="group-name">{nameOf(group)}</span>
              <input
                type="checkbox"
                checked={joined.includes(group.id)}
                onChange={({ target }) => toggle(group.id, target.checked)}
              />
            </label>
          </li>
        ))}
      </ul>
    </div>
  );
}

function BlankSlate({ isSearching }: { isSearching: boolean }): ReactNode {
  const t = useTranslate();
  const key = isSearching ? "groupManager.blankslate.search" : "groupManager.blankslate.default";
  return <p className="blank-slate">{t(key)}</p>;
}
