/** Groups: who belongs to them, joining and leaving. */
import type { Group } from "../../../src/core/api/records";
import type { StoredGroup, StoredUser } from "../../state";
import { omit } from "../platform/omit";
import type { Platform } from "../platform/Platform";
import { type Reader, allow } from "../platform/Reader";
import { found } from "../platform/Refusal";
import { normalize } from "../texts/normalize";
import type { Api, Call } from "../transport/Call";
import { resultPage } from "../transport/paging";

export function addGroups(api: Api, platform: Platform): void {
  // Membership is stored only in the groupIDs of the users, so the total is counted there each
  // time. The open mark is left out of the answer.
  const show = (group: StoredGroup): Group => {
    const total = platform.state.users.filter(({ groupIDs }) => groupIDs?.includes(group.id)).length;
    return { ...omit(group, "open"), users: { total } };
  };
  // The one rule for which groups a reader sees, shared by both lists and the single group.
  const isInReach = (reader: Reader, group: StoredGroup) =>
    reader.isAdmin || group.open === true || (reader.me.groupIDs?.includes(group.id) ?? false);
  const list = (c: Call, groups: StoredGroup[]) => {
    const query = normalize(c.req.query("query") ?? "");
    // Finds the text anywhere in the name, not just at the start of a word; an empty query keeps
    // all groups.
    const matching = groups.filter(({ lastName }) => normalize(lastName).includes(query));
    return c.json(resultPage(c, matching, { show }));
  };

  api.get("/api/groups", (c) => {
    // Only the exact text "true" switches to open groups; then even an administrator gets no
    // others.
    const isPublic = c.req.query("public") === "true";
    return list(
      c,
      platform.state.groups.filter((group) => (isPublic ? group.open : isInReach(c.var.reader, group))),
    );
  });

  api.get("/api/groups/managed", (c) => {
    const { reader } = c.var;
    // With the role type "user" the answer is an empty page, not a refusal.
    const isEditor = reader.me.role?.type !== "user";
    return list(
      c,
      platform.state.groups.filter((group) => isEditor && isInReach(reader, group)),
    );
  });

  api.get("/api/groups/:id", (c) => {
    const group = found(platform.state.groups.find(({ id }) => id === c.req.param("id")));
    allow(isInReach(c.var.reader, group));
    return c.json(show(group));
  });

  /** People join and leave open groups by themselves, administrators decide about all others. */
  const member = (c: Call): [StoredGroup, StoredUser] => {
    const { id, userID } = c.req.param() as { id: string; userID: string };
    const { reader } = c.var;
    const group = found(platform.state.groups.find((candidate) => candidate.id === id));
    const user = userID === "me" ? reader.me : found(platform.user(userID));
    // Conditional groups refuse everybody, administrators included. Otherwise others may only act
    // for themselves and in an open group, so a member cannot leave a closed one alone.
    allow(group.type !== "conditional" && (reader.isAdmin || (user === reader.me && group.open === true)));
    return [group, user];
  };

  api.post("/api/groups/:id/users/:userID", (c) => {
    const [group, user] = member(c);
    // The set keeps a group from being entered twice when somebody joins again.
    user.groupIDs = [...new Set([...(user.groupIDs ?? []), group.id])];
    return c.body(null, 204);
  });

  api.delete("/api/groups/:id/users/:userID", (c) => {
    const [group, user] = member(c);
    // Leaving a group one is not in changes nothing and is no error.
    user.groupIDs = user.groupIDs?.filter((id) => id !== group.id);
    return c.json({});
  });
}
