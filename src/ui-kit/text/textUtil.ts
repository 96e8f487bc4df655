/** The text functions as code from outside finds them: `yq.util.text`. Our own code imports them one by one. */
import { razo } from "../../core/razo";
import { dateIsPast, dateIsToday, formatDate } from "../date/formatDate";
import { ByteSizeUtil } from "./ByteSizeUtil";
import { createSlug } from "./createSlug";
import { getStrDiff } from "./getStrDiff";
import { limitStringLength } from "./limitStringLength";
import * as mediaBox from "./mediaBox";
import { parseURLs } from "./parseURLs";
import { renderTableWrapper } from "./renderTableWrapper";
import * as smartTags from "./smartTags";
import { stripTags } from "./stripTags";
import * as trimming from "./trim";
import * as uploadLimits from "./uploadLimits";
import * as urls from "./urls";

/** Escapes white space too, and all that any flavour of regular expressions could mistake. */
const regExpEscape = (text?: string | null): string =>
  (text ?? "").replace(/[-\s[\]{}()*+!<=:?./\\^$|#,]/g, "\\$&");

export const textUtil = {
  ...ByteSizeUtil,
  ...mediaBox,
  ...smartTags,
  ...trimming,
  ...uploadLimits,
  ...urls,
  createSlug,
  dateIsPast,
  dateIsToday,
  formatDate,
  getStrDiff,
  limitStringLength,
  parseURLs,
  regExpEscape,
  renderTableWrapper,
  stripTags,
};

razo.setModule("yq.util.text", textUtil);
