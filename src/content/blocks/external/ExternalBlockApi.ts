/** What the app offers the scripts of external blocks. */
import type { Id, ResultPage, UserRecord } from "../../../core/api/records";
import type { Query } from "../../../core/api/RequestBuilder";
import { authMgr } from "../../../core/session/authMgr";
import type { KitTheme } from "../../../ui-kit/theme/KitTheme";
import { getTheme } from "../../../ui-kit/theme/ThemeStore";

/**
 * The sort names that a script can pass, and what the request sends for them.
 */
const sortings: Record<string, string> = { updated: "updated_DESC", created: "created_DESC" };

type ListedUser = Pick<UserRecord, "id" | "firstName" | "lastName" | "entityType">;

export class ExternalBlockApi {
  getLegacyAppTheme(): Omit<KitTheme, "bgImg" | "logoURL" | "tooLightBg"> {
    // The rest pattern builds a new object without the three fields, so a script that sets a field
    // on it does not change the object from getTheme.
    const { bgImg: _bgImg, logoURL: _logoURL, tooLightBg: _tooLightBg, ...theme } = getTheme();
    return theme;
  }

  /** The user's profile, by the names of its fields. */
  async getUserData(userId: Id): Promise<UserRecord["profile"]> {
    return (await (await users()).getUser(userId)).profile;
  }

  /** Without an id, of the signed-in user. */
  async getUserInformation(userId?: Id | null): Promise<UserRecord["profile"]> {
    // An empty id counts as none, too, and leads to the signed-in user.
    const id = userId || authMgr.getUserId();
    // The method is async, so a script gets this as a rejected promise whose reason is the bare
    // text, not an Error.
    if (!id) throw "User id not available."; // eslint-disable-line -- scripts compare the text
    return this.getUserData(id);
  }

  getUserInformationByExternalId(externalId: string): Promise<UserRecord["profile"]> {
    // The external id takes the same request as any other id, unchanged.
    return this.getUserData(externalId);
  }

  async getUserList({ sort, ...query }: Query = {}): Promise<ResultPage<ListedUser>> {
    // "updated" is sent as "updated_DESC", and a name outside the table falls back to last name,
    // then first name. Without a sort the request has no such parameter.
    const sorting = sort ? { sort: sortings[String(sort)] ?? "lastName_ASC_firstName_ASC" } : {};
    const { limit, total, offset, data } = await (await users()).getUsers({ ...query, ...sorting });
    return {
      limit,
      total,
      offset,
      data: (data ?? []).map(({ id, firstName, lastName, entityType }) => ({
        id,
        firstName,
        lastName,
        entityType,
      })),
    };
  }
}

/**
 * The module is imported when a method first needs it and comes from the module cache later; the
 * client object is new with each call.
 */
async function users() {
  const { UsersClient } = await import("../../../core/people/UsersClient");
  return new UsersClient();
}

export const externalBlockApi = new ExternalBlockApi();
