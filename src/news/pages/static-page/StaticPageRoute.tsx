/** A page of the company: stored rich content in the menu. */
import { type ReactNode, use, useEffect, useLayoutEffect } from "react";
import type { Installation } from "../../../core/api/records";
import { i18n } from "../../../core/i18n/i18n";
import { pageClassNames } from "../../../core/start/pageBackground";
import type { MenuItem } from "../../../navigation/menu/MenuItem";
import { decodeHTML, sanitize } from "../../../ui-kit/html/sanitize";
import { useContentAdminActions } from "../../header-actions/useContentAdminActions";
import { ContentPageHeader } from "../../page-host/ContentPageHeader";
import { NotFoundRoute } from "../../page-host/NotFoundRoute";
import { useRouteParams } from "../../page-host/RouteContext";
import { RouteLoader } from "../../page-host/RouteLoader";
import { useInstallation } from "../../page-host/useInstallation";
import { useMenuItemModel } from "../../page-host/useMenuItemModel";
import { PageContext } from "../../post-link/PageContext";
import { StaticPageContent } from "./StaticPageContent";

/** Pages outside the menu are addressed by their installation. */
export function StaticPageRoute(): ReactNode {
  const { id, installationId: ownId } = useRouteParams();
  const { refreshRef } = use(PageContext);
  const item = useMenuItemModel(id);
  const menuItem = item.result;
  const installationId = ownId ?? menuItem?.installationId;
  const page = useInstallation(installationId);
  const installation = page.result;
  const refresh = async () => {
    if (id) await item.refresh();
    await page.refresh();
  };
  useEffect(() => {
    refreshRef.current = { refresh };
  });
  const actions = useContentAdminActions({ pluginId: "page", installationId });
  usePageDescription(menuItem, installation);

  if (item.isError || page.isError) return <NotFoundRoute pluginId="page" refresh={refresh} />;
  const isLoading = item.isLoading || page.isLoading;
  return (
    <>
      <ContentPageHeader title={menuItem?.title ?? titleOf(installation)} {...actions} />
      {isLoading && <RouteLoader pluginId="page" />}
      {!isLoading && installation && <StaticPageContent installation={installation} refresh={refresh} />}
    </>
  );
}

const titleOf = (installation?: Installation) =>
  decodeHTML(sanitize(i18n.getContent(installation?.config?.localization)?.title, "flat"));

/** What styles of the tenant and the navigation know the page by. */
function usePageDescription(menuItem?: MenuItem, installation?: Installation): void {
  const { setClassName, setAttribute, setPageProperty, updatePageIdentifierInfo } = use(PageContext);
  const installationId = installation?.id ?? menuItem?.installationId;
  const classes = [menuItem?.id, installationId].filter(Boolean).map((id) => `plugin-${id}`);
  const classNames = ["staticPage", ...classes, ...pageClassNames(installation, menuItem?.raw)].join(" ");
  useLayoutEffect(() => setPageProperty("id", "staticPage"), []);
  useLayoutEffect(() => {
    setClassName([classNames]);
    setAttribute("data-menu-id", menuItem?.id);
    setAttribute("data-installation-id", installationId);
    setAttribute("data-space-id", menuItem?.spaceId);
    setPageProperty("menuItemData", menuItem?.raw);
    setPageProperty("installationData", installation);
    updatePageIdentifierInfo();
  }, [classNames, menuItem?.id, menuItem?.spaceId, installation?.id]);
}
