/** How a profile stands on its card: picture and names at the top, all else in two columns where there is room. */
import type { ReactNode } from "react";
import type { ArrangedFields, ShownField } from "./fields/arrangeFields";
import "./profile.css";

export interface ProfileLayoutProps {
  arranged: ArrangedFields;
  picture: ReactNode;
  renderField: (shown: ShownField) => ReactNode;
}

export function ProfileLayout({ arranged, picture, renderField }: ProfileLayoutProps): ReactNode {
  const { besidePicture, below } = arranged;
  return (
    <>
      <div className="profile-head">
        {picture}
        <div className="profile-names">{besidePicture.map(renderField)}</div>
      </div>
      {below.length > 0 && <div className="profile-fields">{below.map(renderField)}</div>}
    </>
  );
}
