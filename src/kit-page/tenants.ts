/** Tenants with easy and with difficult colours, to see the kit in. */
import { App } from "../core/config/App";
import { authMgr } from "../core/session/authMgr";
import { applyTheming } from "../ui-kit/theme/theming";

/**
 * The keys are the names in the select and the values of the `tenant` parameter. Navy has to stay,
 * as it is the fallback.
 */
export const tenants: Record<string, { backgroundColor: string; textColor: string }> = {
  Navy: { backgroundColor: "#00005f", textColor: "#ffffff" },
  Sky: { backgroundColor: "#00a4fd", textColor: "#ffffff" },
  Forest: { backgroundColor: "#2e7d32", textColor: "#ffffff" },
  Orange: { backgroundColor: "#ff7900", textColor: "#ffffff" },
  Yellow: { backgroundColor: "#ffe600", textColor: "#2b2b2b" },
  "White and red": { backgroundColor: "#ffffff", textColor: "#e2001a" },
  "Grey on grey": { backgroundColor: "#9e9e9e", textColor: "#bdbdbd" },
};

/**
 * The encoding is needed because a bare `#`, as in the fill colour, would start the fragment of
 * the URL and cut the image off.
 */
const logo =
  "data:image/svg+xml," +
  encodeURIComponent(
    '<svg xmlns="http://www.w3.org/2000/svg" width="160" height="40" fill="#5b6b7a"><circle cx="20" cy="20" r="14"/><rect x="46" y="12" width="104" height="16" rx="8"/></svg>',
  );

/**
 * Changes the shared snapshot in place, and does so first, so that the theming and the listeners
 * of `branchChanged` find the new colours. The event doesn't wait for the theming to finish.
 */
export function showTenant(name: string | null): void {
  const branch = App.branchSnapshot;
  branch.colors = tenants[name ?? ""] ?? tenants.Navy;
  branch.image = { icon: { url: logo } };
  void applyTheming(branch);
  authMgr.emit("branchChanged");
}
