/** In the place of a picture that is being uploaded. One that never arrives can be given up. */
import type { ReactNode } from "react";
import type { PictureFormProps } from "../../content/config/pictureForm";
import { useTranslate } from "../../core/adapters/i18n";
import { DeleteIcon } from "../../ui-kit/form-kit/icons/UiCommonsIcons";
import "./picture-buttons.css";

export interface PictureOnItsWayProps extends Pick<PictureFormProps, "LoadingComponent"> {
  /** In px. */
  height: number;
  onGiveUp: () => void;
}

export function PictureOnItsWay({ height, LoadingComponent, onGiveUp }: PictureOnItsWayProps): ReactNode {
  const t = useTranslate();
  return (
    <div className="picture-on-its-way" style={{ height }}>
      {LoadingComponent && <LoadingComponent />}
      <div className="picture-buttons">
        <button type="button" aria-label={t("picture-field.remove")} onClick={onGiveUp}>
          <DeleteIcon width={18} height={18} />
        </button>
      </div>
    </div>
  );
}
