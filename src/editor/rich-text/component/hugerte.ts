/** The editor component with those of its parts that the app uses. They look for the component in the window. */
import hugerte from "hugerte";
import "hugerte/icons/default";
import "hugerte/models/dom";
import "hugerte/plugins/autolink";
import "hugerte/plugins/autoresize";
import "hugerte/plugins/link";
import "hugerte/plugins/lists";
import "hugerte/plugins/table";
import "hugerte/plugins/visualblocks";
import contentStyles from "hugerte/skins/ui/oxide/content.min.css?inline";
import skinStyles from "hugerte/skins/ui/oxide/skin.min.css?inline";
import "hugerte/themes/silver";

export type { Editor } from "hugerte";

/** Where the component looks for its skin. Nothing is fetched: the styles are here already. */
export const skinFolder = "app";
hugerte.Resource.add(`ui/${skinFolder}/skin.css`, skinStyles);
hugerte.Resource.add(`ui/${skinFolder}/content.css`, contentStyles);

export { hugerte };
