/*
 * Runs the migrator against real local storage, with the server call, the error page and a
 * navigation module replaced. Before each test a session is put under a former address that the
 * settings name, so the device looks as if it still has to move. migrate then tells whether the
 * start was allowed to go on. Storage is cleared after each test, since an address stored by one
 * migration would make the next find nothing to do.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { api } from "../../core/api/api";
import { App } from "../../core/config/App";
import { Deferred } from "../../core/deferred";
import { provideTestTexts } from "../../core/i18n/testTexts";
import { type PageDirectory, providePages } from "../../core/page/pages";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { yq } from "../../core/yq";
import { BackendUrlMigrator } from "./BackendUrlMigrator";

const errorPage = { show: vi.fn() };
providePages({ error: async () => errorPage } as unknown as PageDirectory);
// The migrator imports this module just to have it loaded and uses nothing from it, so an empty
// one will do.
vi.mock("../../navigation/NavigationMgr", () => ({}));

const former = "https://old.example";
const session = { sessionID: "S1" };
const migrated = () => new Deferred<never, never>().resolve();
const refused = (type: string, status?: number) =>
  new Deferred<never, never>().reject({ type, status } as never);

beforeAll(provideTestTexts);
beforeEach(() => {
  yq._test = true;
  errorPage.show.mockClear();
  App.appConfig.settings = { formerBackendURLs: [former] };
  localStorage.setItem(`${former}__sessionInfo`, JSON.stringify(session));
});
afterEach(() => localStorage.clear());

async function migrate(): Promise<boolean> {
  // Stays false if the migrator settles without calling back, which is how it reports a failed
  // move.
  let isDone = false;
  await BackendUrlMigrator.migrateBackendUrl(() => (isDone = true));
  return isDone;
}

test("the session and all other entries come along to the new address", async () => {
  const migrateSession = vi.spyOn(api, "migrateSession").mockReturnValue(migrated());
  expect(await migrate()).toBe(true);
  expect(migrateSession).toHaveBeenCalledWith(former);
  expect(PrefixedStorage.getItem("sessionInfo")).toEqual(session);

  // The first run stored the current address, so this one ends before it reaches the server and
  // the count stays at one.
  expect(await migrate()).toBe(true);
  expect(migrateSession).toHaveBeenCalledTimes(1);
});

test.each([
  ["req-abort-server-down", true],
  ["NotAuthenticatedException", true],
  ["Unauthorized", true, 401],
  ["AccessDeniedException", false],
])("after %s the start goes on: %s", async (type, goesOn, status?: number) => {
  vi.spyOn(api, "migrateSession").mockReturnValue(refused(type, status));
  expect(await migrate()).toBe(goesOn);
  expect(errorPage.show).toHaveBeenCalledTimes(goesOn ? 0 : 1);
  // When the start goes on, the entry has left the former prefix; after a refusal it still lies
  // there, so a later start can try again.
  expect(localStorage.getItem(`${former}__sessionInfo`) === null).toBe(goesOn);
});

test("a new device has nothing to move", async () => {
  // Takes away the session that beforeEach stored. With no entries under the former address, it is
  // not recognised as one to move from.
  localStorage.clear();
  const migrateSession = vi.spyOn(api, "migrateSession");
  expect(await migrate()).toBe(true);
  expect(migrateSession).not.toHaveBeenCalled();
});
