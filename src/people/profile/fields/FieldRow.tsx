/** One field of a profile: what it is called, and what it says, often as a link to a mail, a call or a page. */
import type { ReactNode } from "react";
import type { ProfileField } from "../../../core/api/records";
import { getProfileFieldLabel } from "../../../core/people/profileFields";
import { plainText, sanitizeURL } from "../../../ui-kit/html/sanitize";
import { Icon } from "../../../ui-kit/icons/Icon";
import { ImageUtil } from "../../../ui-kit/images/ImageUtil";
import { openLink } from "../../../ui-kit/links/openLink";
import { opensNewTab } from "../../../ui-kit/links/opensNewTab";
import { fieldLink } from "./fieldLink";

export interface FieldRowProps {
  field: ProfileField;
  value: string;
  placeClass?: string;
}

/**
 * Whether the value is a link is decided by fieldLink alone; without one it is plain text. On a
 * press, opensNewTab is asked first, and openLink steps in with the link's options only if that
 * gives false. Phone numbers get no new tab, since a tel address opens no page.
 */
export function FieldRow({ field, value, placeClass = "" }: FieldRowProps): ReactNode {
  const link = fieldLink(field, value);
  return (
    <div className={`profile-field input-group readonly ${field.slug} ${placeClass}`}>
      <FieldIcon field={field} />
      <div className="profile-field-text">
        <small>{plainText(getProfileFieldLabel(field).title)}</small>
        {link ? (
          <a
            className="input-readonly"
            href={link.href}
            target={field.format === "phone" ? undefined : "_blank"}
            rel="noopener noreferrer"
            onClick={(event) => opensNewTab(event) || openLink(link.options, event)}
          >
            {value}
          </a>
        ) : (
          <p className="input-readonly">{value}</p>
        )}
      </div>
    </div>
  );
}

/**
 * Icons fit into 20 by 20 px.
 */
const imageSize = { cMode: "limit", width: 20, height: 20, adjustToRetina: true };

/**
 * A tenant's image goes before the icon character. If sanitizeURL leaves no address, the icon is
 * used, and an empty one if there is none. The alt text is empty because the label beside it
 * already names the field.
 */
function FieldIcon({ field }: { field: ProfileField }): ReactNode {
  const { icon, image } = getProfileFieldLabel(field);
  const address = sanitizeURL(image);
  if (address)
    return <img className="profile-field-image" src={ImageUtil.resizeImage(address, imageSize)} alt="" />;
  return <Icon char={icon ?? ""} />;
}
