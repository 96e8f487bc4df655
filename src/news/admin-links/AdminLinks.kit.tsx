/*
 * Puts the edit link and the plugin set-up link on a kit page in both of their forms: the React
 * element from `jsx`, and the DOM element itself, which a ref callback moves into a span. Both
 * helpers may answer undefined, hence the optional chaining and the empty string.
 */
import { Icon } from "../../ui-kit/icons/Icon";
import { ButtonStyledLink } from "./ButtonStyledLink";
import { getAdminLink } from "./getAdminLink";
import { getPluginAdminLink } from "./getPluginAdminLink";

export const title = "Links for editors";

export default function AdminLinks() {
  const edit = getAdminLink({ link: "/admin/plugin/page/1", text: "Edit" });
  const setUp = getPluginAdminLink({ link: "/admin/plugin/survey/1", buttonText: "Set up" });
  return (
    <div className="kit-row">
      {edit?.jsx}
      {setUp?.jsx}
      <ButtonStyledLink flavor="light" href="#links-for-editors">
        <Icon name="edit2" />
        <span className="button-text">Edit</span>
      </ButtonStyledLink>
      <span ref={(place) => place?.replaceChildren(edit ?? "")} />
      <span ref={(place) => place?.replaceChildren(setUp ?? "")} />
    </div>
  );
}
