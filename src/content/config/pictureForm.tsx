/** What forms that let editors pick and cut pictures need from their opener. */
import type { ComponentType, ReactNode } from "react";
import { WidgetConfigModal } from "../../ui-kit/modal/WidgetConfigModal";
import { LoaderSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import type { CropInfo } from "../widgets/cropImage";
import { uploadFile } from "./uploadFile";

export interface PictureFormProps {
  uploadFile: (file: File) => Promise<string>;
  /** The address at which the chosen part can be seen. */
  urlTransform?: (crop: CropInfo, url: string) => string;
  /** Shows the crop dialog above the form. */
  renderCropModal: (render: (close: () => void) => ReactNode) => ReactNode;
  LoadingComponent?: ComponentType;
}

export const pictureForm = {
  uploadFile: (file) => uploadFile(file, "image"),
  renderCropModal: (render) => <WidgetConfigModal render={render} />,
  LoadingComponent: UploadLoader,
} satisfies PictureFormProps;

export function UploadLoader(): ReactNode {
  return (
    <span style={{ position: "relative", display: "inline-block", width: 50, height: "100%" }}>
      <LoaderSpinner />
    </span>
  );
}
