/**
 * The editor component with those of its parts that the app uses. They look for the component in the window. It stands
 * fixed to one version in `package.json`: many corrections use what it does not promise.
 */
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

/** The skin takes the look from everything inside it, but not from rows of the app's own. */
const resets = ".tox :not(svg):not(rect)";
const skin = skinStyles.replaceAll(resets, `${resets}:where(:not(.own-controls, .own-controls *))`);

/** Where the component looks for its skin. Nothing is fetched: the styles are here already. */
export const skinFolder = "app";
hugerte.Resource.add(`ui/${skinFolder}/skin.css`, skin);
hugerte.Resource.add(`ui/${skinFolder}/content.css`, contentStyles);

export { hugerte };
