/** Installations: news channels, pages, links and plugin pages, as readers see them and editors change them. */
import type { Locale, MenuNode, SaveRecord } from "../../../src/core/api/records";
import type { StoredInstallation, StoredUser } from "../../state";
import { mergeContents } from "../news/saving";
import { listPeople } from "../people/findPeople";
import { userRecord } from "../people/userRecord";
import { isRecord, mergePatch } from "../platform/mergePatch";
import type { Platform } from "../platform/Platform";
import { type Reader, allow } from "../platform/Reader";
import { Refusal, found, missing } from "../platform/Refusal";
import { titleFor, titleMatches } from "../texts/titles";
import { withTranslation } from "../texts/translations";
import { type Api, type Call, bodyOf } from "../transport/Call";
import { resultPage } from "../transport/paging";
import { installationRecord, peopleWhoSee, visibleInstallation } from "./installationRecord";
import { nodeRecord } from "./menuNodes";

export function addInstallations(api: Api, platform: Platform): void {
  // The records are made for the reader of the request, so the same installations can show other
  // rights and unread numbers to somebody else.
  const list = (c: Call, installations: StoredInstallation[]) =>
    c.json(resultPage(c, installations, { show: (record) => installationRecord(c.var.reader, record) }));

  api.get("/api/installations/managed", (c) => {
    // Without a plugin the list is about news; the administrated list below covers all plugins in
    // that case.
    const { pluginId = "news", query } = c.req.query();
    return list(c, editable(c.var.reader, [pluginId], query));
  });

  api.get("/api/installations/administrated", (c) => {
    const { pluginID, query, spaceIDs } = c.req.query();
    const spaces = spaceIDs?.split(",");
    const all = editable(c.var.reader, pluginID === undefined ? undefined : [pluginID], query);
    // `spaceIDs` is a list with commas. An installation without a space matches no named space, so
    // it appears only if the parameter is absent.
    return list(c, spaces ? all.filter(({ spaceID }) => spaces.includes(spaceID ?? "")) : all);
  });

  api.get("/api/branch/installations", (c) => {
    const { reader } = c.var;
    const { pluginIds, spaceIds, query, status, orderBy } = c.req.query();
    const [plugins, spaces] = [pluginIds?.split(","), spaceIds?.split(",")];
    // A condition whose parameter is absent lets everything pass, but what the reader cannot see
    // is always left out. For `status`, "published" selects the published ones and any other word
    // the unpublished ones.
    const installations = platform.state.installations.filter(
      (installation) =>
        reader.sees(installation) &&
        (!plugins || plugins.includes(installation.pluginID)) &&
        (!spaces || spaces.includes(installation.spaceID ?? "")) &&
        (!status || (status === "published") === Boolean(installation.published)) &&
        titleMatches(installation.config, query),
    );
    return list(c, inOrder(installations, orderBy, reader.locale));
  });

  api.get("/api/spaces", (c) => {
    const { query = "" } = c.req.query();
    const { branch, installations } = platform.state;
    // Spaces are gathered from the installations, each once and in the order of its first
    // appearance, so a space without installations is not listed. Installations without a space
    // belong to the branch itself.
    const ids = [...new Set(installations.map(({ spaceID }) => spaceID ?? branch.id))];
    const spaces = ids.map((id) => ({
      id,
      name: id === branch.id ? branch.name : `${branch.name} ${id.slice(0, 4)}`,
    }));
    const matching = spaces.filter(({ name }) => name.toLowerCase().includes(query.toLowerCase()));
    return c.json(resultPage(c, matching, { show: (space) => space }));
  });

  api.post("/api/spaces/:spaceID/installations", async (c) => {
    const { me } = c.var.reader;
    // This right belongs to the person and not to an installation, since there is none yet. It is
    // tested before the body is read.
    allow(me.rights?.includes("CREATE_INSTALLATION") ?? false);
    const { pluginID, config, contents, published = false } = await bodyOf<StoredInstallation>(c);
    if (!pluginID) throw missing("pluginID");
    // Only the fields named above are taken from the body, so an ID or a list of admins sent along
    // has no effect. The creator becomes the only admin.
    const installation: StoredInstallation = {
      id: platform.newId(),
      entityType: "installation",
      pluginID,
      config,
      contents,
      published,
      spaceID: c.req.param("spaceID"),
      adminIDs: [me.id],
    };
    platform.state.installations.push(installation);
    return c.json(installationRecord(c.var.reader, installation));
  });

  api.get("/api/installations/:id", (c) => {
    const { reader } = c.var;
    return c.json(installationRecord(reader, visibleInstallation(reader, c.req.param("id"))));
  });

  api.post("/api/installations/:id", async (c) => {
    const { reader } = c.var;
    const installation = visibleInstallation(reader, c.req.param("id"));
    allow(reader.edits(installation));
    // `save` changes the stored object in place, so the record made from the same variable
    // afterwards already shows the new state.
    save(platform, installation, await bodyOf<SaveRecord & Partial<StoredInstallation>>(c));
    return c.json(installationRecord(reader, installation));
  });

  api.delete("/api/installations/:id", (c) => {
    const { reader } = c.var;
    const installation = visibleInstallation(reader, c.req.param("id"));
    allow(reader.edits(installation));
    const { state } = platform;
    // The menu entries and posts of the installation have to go with it, as they refer to it by ID
    // and would otherwise point to nothing. The arrays are replaced and not shortened, so code
    // that still holds an old one does not see the removal.
    state.installations = state.installations.filter((candidate) => candidate !== installation);
    state.menu = state.menu.filter(({ installationID }) => installationID !== installation.id);
    state.posts = state.posts.filter(({ channelID }) => channelID !== installation.id);
    return c.body(null, 204);
  });

  api.post("/api/installations/:id/translation", (c) => {
    const { reader } = c.var;
    const installation = visibleInstallation(reader, c.req.param("id"));
    return c.json(
      withTranslation(reader, installationRecord(reader, installation), installation.translations),
    );
  });

  api.get("/api/installations/:id/users", (c) => {
    const { reader } = c.var;
    const installation = visibleInstallation(reader, c.req.param("id"));
    const people = listPeople(c, peopleWhoSee(platform, installation));
    // The form of the answer depends on the query: results of a search are wrapped in `_source`,
    // while the plain list holds the user records themselves.
    const isSearch = Boolean(c.req.query("query"));
    const show = (user: StoredUser) =>
      isSearch ? { _source: userRecord(reader, user) } : userRecord(reader, user);
    return c.json(resultPage(c, people, { show, most: 8 }));
  });

  api.get("/api/installations/:id/accessors", (c) => {
    const { reader } = c.var;
    const people = peopleWhoSee(platform, visibleInstallation(reader, c.req.param("id")));
    return c.json(resultPage(c, people, { show: (user) => userRecord(reader, user) }));
  });

  api.get("/api/installations/:id/menu/managed", (c) => {
    const { reader } = c.var;
    const { id } = visibleInstallation(reader, c.req.param("id"));
    // An installation may stand in several places of the menu; those that the reader cannot see
    // are left out.
    const nodes = platform.state.menu.filter((node) => node.installationID === id && reader.seesNode(node));
    return c.json(resultPage(c, nodes, { show: (node) => nodeRecord(reader, node) }));
  });

  api.put("/api/installations/:id/menu/managed", async (c) => {
    const { reader } = c.var;
    const installation = visibleInstallation(reader, c.req.param("id"));
    allow(reader.edits(installation));
    const { id, config } = await bodyOf<MenuNode>(c);
    // Without an ID in the body this takes the first entry of the installation. With one, the
    // entry must still belong to this installation, so the right to edit it does not reach the
    // menu entries of others.
    const node = found(
      platform.state.menu.find(
        (entry) => entry.installationID === installation.id && (!id || entry.id === id),
      ),
    );
    // Nothing but `config` is taken from the body, so a node cannot be moved to another folder
    // this way.
    if (config) node.config = mergePatch(node.config, config) as MenuNode["config"];
    return c.json(nodeRecord(reader, node));
  });
}

/** By title, or with the last changes first; else as they were made. */
function inOrder(installations: StoredInstallation[], orderBy = "", locale: Locale): StoredInstallation[] {
  const title = ({ config }: StoredInstallation) => titleFor(config, locale);
  // `toSorted` returns a copy, so a sorted answer does not change the order of the array it was
  // given.
  if (orderBy === "title") return installations.toSorted((a, b) => title(a).localeCompare(title(b)));
  if (orderBy !== "updated") return installations;
  // Descending: if a is smaller than b the result is 1 and b goes first. Installations that
  // changed at the same moment keep their order.
  return installations.toSorted(({ updated: a = "" }, { updated: b = "" }) => (a < b ? 1 : a > b ? -1 : 0));
}

/**
 * What the reader may edit, which can be less than what he sees. Undefined for `pluginIDs` means
 * no restriction, whereas an empty list would match nothing.
 */
function editable(
  reader: Reader,
  pluginIDs: string[] | undefined,
  query: string | undefined,
): StoredInstallation[] {
  return reader.platform.state.installations.filter(
    (installation) =>
      reader.edits(installation) &&
      (!pluginIDs || pluginIDs.includes(installation.pluginID)) &&
      titleMatches(installation.config, query),
  );
}

function save(
  platform: Platform,
  installation: StoredInstallation,
  changes: Partial<SaveRecord & Partial<StoredInstallation>>,
): void {
  const { contents, published, config, targetURL, enforceNewWindow } = changes;
  // Tested before the first change, so a refused request leaves the installation as it was.
  if (config !== undefined && !isRecord(config)) throw new Refusal("InvalidParameterException");
  if (contents !== undefined) {
    // Contents come before `config` on purpose: namePage writes the page's titles into the config,
    // and a title that is sent in `config` is merged afterwards and wins for the installation. The
    // menu entries keep the title from the contents.
    installation.contents = mergeContents(installation.contents, contents as SaveRecord["contents"]);
    namePage(platform, installation);
  }
  // True stores the current time instead of true, so publishing again renews it, and false stores
  // false. Any other value, or none, leaves the field alone.
  if (published === true || published === false) installation.published = published && platform.now();
  if (config) installation.config = mergePatch(installation.config, config) as StoredInstallation["config"];
  if (targetURL !== undefined) installation.targetURL = targetURL;
  if (enforceNewWindow !== undefined) installation.enforceNewWindow = enforceNewWindow;
  // Set on every save that is not refused, even if no field was sent. The list ordered by
  // "updated" relies on it.
  installation.updated = platform.now();
}

/** A page and its place in the menu are called by its title. */
function namePage({ state }: Platform, installation: StoredInstallation): void {
  // Locales without a title are left out, so they put no empty title into the patch: a titled "en"
  // beside an untitled "de" gives a patch with "en" only.
  const titles = Object.entries(installation.contents ?? {}).filter(([, { title }]) => title);
  const localization = Object.fromEntries(titles.map(([locale, { title }]) => [locale, { title }]));
  const nodes = state.menu.filter(({ installationID }) => installationID === installation.id);
  // The same patch goes to the installation and to its entries in the menu, so a different title
  // that an entry had for one of these locales is overwritten.
  for (const record of [installation, ...nodes]) {
    record.config = mergePatch(record.config, { localization }) as typeof record.config;
  }
}
