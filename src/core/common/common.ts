/** The record and timing functions as code from outside finds them: `yq.util.common`. Our own code imports them. */
import { razo } from "../razo";
import { dataURItoBlob } from "./dataURItoBlob";
import * as timing from "./debounce";
import { escapeRegExp } from "./escapeRegExp";
import * as objects from "./objects";
import { strToHash } from "./strToHash";
import * as urlParams from "./urlParams";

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
