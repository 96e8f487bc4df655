/** The record and timing functions as code from outside finds them: `yq.util.common`. Our own code imports them. */
import { dataURItoBlob } from "../../core/common/dataURItoBlob";
import * as timing from "../../core/common/debounce";
import { escapeRegExp } from "../../core/common/escapeRegExp";
import * as objects from "../../core/common/objects";
import { strToHash } from "../../core/common/strToHash";
import * as urlParams from "../../core/common/urlParams";
import { razo } from "../../core/razo";

export const common = {
  ...objects,
  ...timing,
  ...urlParams,
  dataURItoBlob,
  escapeRegExp,
  roundTo: Math.round,
  strToHash,
};

razo.setModule("yq.util.common", common);
