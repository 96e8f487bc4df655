/** Lists of users as CSV files, for spreadsheets. */
import { encodeURLText } from "../../core/common/encodeURLText";
import type { Id, Iso, ProfileField, UserRecord } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { razo } from "../../core/razo";
import { authMgr } from "../../core/session/authMgr";
import { plainText } from "../../ui-kit/html/sanitize";

/**
 * Each option adds its columns and is off when missing. Tags and the date of deactivation hang on
 * the same one, renderUserTags.
 */
export interface UserCSVOptions {
  renderUserTags?: boolean;
  renderInviteMail?: boolean;
  renderInviteCode?: boolean;
  renderUsername?: boolean;
  renderRecoveryCode?: boolean;
  renderRecoveryCodeExpiration?: boolean;
  renderBranchRole?: boolean;
  renderAcknowledgeDate?: boolean;
}

/** With what only lists for administrators hold. */
export type ListedUser = Omit<UserRecord, "userName"> & {
  tags?: string[];
  verificationCode?: { mail?: string };
  /** Signs in whoever has it. */
  secret?: { plain?: string };
  /** -1: never. */
  recoveryCode?: { plain?: string; expires?: number | Iso };
  /**
   * Written without "YqBranch" at the start and "Role" at the end: "YqBranchEditorRole" becomes
   * "Editor".
   */
  branchRole?: string;
  userName?: string | { value?: string };
  acknowledgeDate?: Iso;
};

/**
 * One description serves the heading and the cells. A reader may return false or undefined for an
 * empty cell, which keeps the conditions in the column list short.
 */
interface Column {
  title: string;
  read: (user: ListedUser) => string | false | undefined;
}

interface ListedGroup {
  id: Id;
  name: string;
}

/**
 * The columns are settled first from the options, the profile fields and all the users together;
 * then every user is read through the same columns, so all rows have equally many cells in the
 * same order.
 */
export class UserCSVGenerator {
  constructor(private options: UserCSVOptions = {}) {}

  /** Nothing without users. */
  getCSV(users?: ListedUser[], groups: ListedGroup[] = [], groupIDs: Id[] = []): string | undefined {
    if (!users?.length) return undefined;
    const columns = this.#columns(users, groups, groupIDs);
    const rows = [
      columns.map(({ title }) => quote(title)),
      ...users.map((user) => columns.map(({ read }) => quote(read(user)))),
    ];
    // The last row ends with a line break too.
    return rows.map((row) => `${row.join(",")}\n`).join("");
  }

  /**
   * Takes a finished text as it is or builds one from users. No group ids are passed on, so a list
   * built here has no group columns; for those, call getCSV and hand in its result.
   */
  getLink(list?: string | ListedUser[], groups?: ListedGroup[]): string {
    const text = typeof list === "string" ? list : this.getCSV(list, groups);
    // The byte order mark in front lets spreadsheets recognise UTF-8, without which letters such
    // as "ä" may come out garbled.
    return text ? `data:text/csv;charset=utf-8,${encodeURLText(`\uFEFF${text}`)}` : "";
  }

  dispose(): void {
    // The object stays usable, but a list made afterwards has only the columns that need no
    // option.
    this.options = {};
  }

  /**
   * Builds the list in the order of the file, with false or undefined where a column is not
   * wanted.
   */
  #columns(users: ListedUser[], groups: ListedGroup[], groupIDs: Id[]): Column[] {
    const { options } = this;
    // True as soon as one user has a value, so a column that would be empty throughout can be left
    // out.
    const has = (field: keyof ListedUser) => users.some((user) => user[field]);
    const fields = authMgr.getSortedBranchProfileFields();
    // Taken out of the profile fields and added at the very end, where its address is written
    // instead of the whole object.
    const avatar = fields.find(({ slug }) => slug === "avatar");
    const tags = options.renderUserTags ? tagsOf(users) : [];
    const columns: (Column | false | undefined)[] = [
      has("externalID") && plainColumn("externalID"),
      ...fields.filter((field) => field !== avatar).map(profileColumn),
      options.renderInviteMail &&
        column(
          "primaryEmailAddress",
          (user) => authMgr.getPrimaryEmailAddress(user as UserRecord) ?? user.verificationCode?.mail,
        ),
      options.renderUsername &&
        column("username", ({ userName }) => (typeof userName === "object" ? userName.value : userName)),
      options.renderBranchRole &&
        column("branchRole", ({ branchRole }) => branchRole?.replace(/^YqBranch|Role$/g, "")),
      options.renderInviteCode && column("inviteCode", ({ secret }) => secret?.plain),
      options.renderRecoveryCode && column("recoveryCode", ({ recoveryCode }) => recoveryCode?.plain),
      options.renderRecoveryCodeExpiration &&
        column("recoveryCodeExpiration", ({ recoveryCode }) => {
          // A missing date becomes -1, which lies before 1970 and leaves the cell empty. The
          // comparison also fails for a date that can't be parsed, so toISOString, which throws on
          // such a date, is not reached.
          const moment = new Date(recoveryCode?.expires ?? -1);
          return moment.getTime() > 0 && moment.toISOString();
        }),
      options.renderAcknowledgeDate && plainColumn("acknowledgeDate"),
      ...groupIDs.map((id) => ({
        title: i18n.get("users.export.group.prefix") + (groups.find((group) => group.id === id)?.name ?? id),
        // Members get "true", others an empty cell. A group whose name was not passed in has its
        // id in the heading.
        read: (user: ListedUser) => user.groupIDs?.includes(id) && "true",
      })),
      plainColumn("created"),
      plainColumn("status"),
      options.renderUserTags && has("deactivatedAt") && plainColumn("deactivatedAt"),
      plainColumn("id"),
      ...tags.map((tag) => ({
        title: i18n.get("users.export.tag.prefix") + tag,
        read: (user: ListedUser) => user.tags?.includes(tag) && "true",
      })),
      avatar && { ...profileColumn(avatar), read: ({ profile }) => profile?.avatar?.original?.url },
    ];
    return columns.filter((entry): entry is Column => Boolean(entry));
  }
}

const column = (name: string, read: Column["read"]): Column => ({
  title: i18n.get(`users.export.column.${name}`),
  read,
});

const plainColumn = (field: keyof ListedUser): Column => column(field, (user) => toPlainText(user[field]));

function profileColumn(field: ProfileField): Column {
  const { slug, localization } = field;
  // System fields have translated titles of their own; other fields use their localized title, or
  // the slug if there is none.
  const title = authMgr.isSystemBranchProfileField(field)
    ? i18n.get(`profile.systemField.${slug}.title`)
    : (i18n.getContent(localization)?.title ?? slug);
  return { title, read: ({ profile }) => toPlainText(profile?.[slug]) };
}

/** Tags that look like other columns would be mistaken for them. */
function tagsOf(users: ListedUser[]): string[] {
  // Each tag counts once, in the order in which it is first met among the users, and that is the
  // order of the tag columns.
  const tags = new Set(users.flatMap((user) => user.tags ?? []));
  return [...tags].filter((tag) => !/^(profile|tag):/.test(tag));
}

function toPlainText(value: unknown): string {
  // Null and undefined give an empty text, while 0 and false are kept as "0" and "false". Objects
  // and lists are written as JSON.
  const text = typeof value === "string" ? value : value == null ? "" : JSON.stringify(value);
  // Line breaks become spaces before anything else, so that one user stays on one line of the
  // file.
  return plainText(text.replace(/[\r\n]/g, " ").trim());
}

/** People write their profiles themselves, and a spreadsheet would run what they begin so. Phone numbers are none. */
const isFormula = (text: string) => /^(?:[=@]|[+-](?![\d\s()/.-]*$))/.test(text);

/** What would tear a row apart stands in quotes. */
function quote(value: string | false = ""): string {
  const plain = value || "";
  // A formula gets an apostrophe in front so that it is read as text. A leading "=" or "@" makes
  // one, and so does "+" or "-" unless only digits, spaces and the signs ( ) / . - follow: "+43
  // (1) 22-33" stays, "+1+cmd" does not. Quotes inside are then doubled, as CSV asks.
  const text = (isFormula(plain) ? `'${plain}` : plain).replaceAll('"', '""');
  // The apostrophe is in this list too, so each cell marked as a formula is also quoted: =A1
  // becomes "'=A1".
  return /[,"';\r\n]/.test(text) ? `"${text}"` : text;
}

razo.setModule("yq.ui.widget.UserCSVGenerator", UserCSVGenerator);
