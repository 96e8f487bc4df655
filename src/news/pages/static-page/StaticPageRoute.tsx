/** A page of the company: stored rich content in the menu. */
import { type ReactNode, use, useImperativeHandle, useRef } from "react";
import type { RichTextContentHandle } from "../../../content/rich-text/RichTextContent";
import type { Installation } from "../../../core/api/records";
import { i18n } from "../../../core/i18n/i18n";
import { pageClassNames } from "../../../navigation/frame/pageBackground";
import { plainText } from "../../../ui-kit/html/sanitize";
import { useContentAdminActions } from "../../header-actions/useContentAdminActions";
import { ContentPageHeader } from "../../../navigation/page-host/ContentPageHeader";
import { NotFoundRoute } from "../../../navigation/page-host/NotFoundRoute";
import { useRouteParams } from "../../../navigation/page-host/RouteContext";
import { RouteLoader } from "../../../navigation/page-host/RouteLoader";
import { useInstallation } from "../../../core/installations/useInstallation";
import { useMenuItemModel } from "../../../navigation/page-host/useMenuItemModel";
import { usePageDescription } from "../../../navigation/page-host/usePageDescription";
import { PageContext } from "../../../navigation/page-host/PageContext";
import { StaticPageContent } from "./StaticPageContent";

/** Pages outside the menu are addressed by their installation. */
export function StaticPageRoute(): ReactNode {
  // A page comes either by its menu item (`id`) or by its installation alone (`installationId`).
  // The two lookups below depend on which of them the route carries.
  const { id, installationId: ownId } = useRouteParams();
  const item = useMenuItemModel(id);
  const menuItem = item.result;
  // The route's own installation wins. Without one the id comes from the menu item, so it stays
  // undefined until that item has loaded.
  const installationId = ownId ?? menuItem?.installationId;
  const page = useInstallation(installationId);
  const installation = page.result;
  const text = useRef<RichTextContentHandle>(null);
  // Widgets are refreshed first because that needs no waiting; the optional call skips it while no
  // content is mounted. A page without a menu id has no item to fetch again, so only the
  // installation is. The two requests run one after the other.
  const refresh = async () => {
    text.current?.refreshWidgets();
    if (id) await item.refresh();
    await page.refresh();
  };
  // There is no dependency list, so the handle is renewed after each render and calls the
  // `refresh` that closes over the current `item` and `page`.
  useImperativeHandle(use(PageContext).refreshRef, () => ({ refresh }));
  const actions = useContentAdminActions({ pluginId: "page", installationId });
  usePageDescription({
    classes: [
      "staticPage",
      menuItem && `plugin-${menuItem.id}`,
      installationId && `plugin-${installationId}`,
      ...pageClassNames(installation, menuItem?.raw),
    ],
    attributes: {
      "data-menu-id": menuItem?.id,
      "data-installation-id": installationId,
      "data-space-id": menuItem?.spaceId,
    },
    fields: { id: "staticPage", menuItemData: menuItem?.raw, installationData: installation },
  });

  // An installation that has not arrived yet does not count as another plugin's; otherwise the
  // not-found page would show during loading.
  const isOther = installation !== undefined && installation.pluginID !== "page";
  // This return has to stay below all the hooks above, since React needs the same hooks in the
  // same order on each render.
  if (item.isError || page.isError || isOther) return <NotFoundRoute pluginId="page" refresh={refresh} />;
  const isLoading = item.isLoading || page.isLoading;
  return (
    <>
      <ContentPageHeader title={menuItem?.title ?? titleOf(installation)} {...actions} />
      {isLoading && <RouteLoader pluginId="page" />}
      {!isLoading && installation && (
        <StaticPageContent installation={installation} refresh={refresh} textRef={text} />
      )}
    </>
  );
}

/**
 * The title for when the menu item gives none, as with a page reached by its installation. The
 * optional steps let it run before the installation has loaded.
 */
const titleOf = (installation?: Installation) =>
  plainText(i18n.getContent(installation?.config?.localization)?.title);
