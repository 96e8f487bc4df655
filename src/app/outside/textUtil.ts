/** The text functions as code from outside finds them: `yq.util.text`. Our own code imports them one by one. */
import { razo } from "../../core/razo";
import { dateIsPast, dateIsToday, formatDate } from "../../ui-kit/date/formatDate";
import { ByteSizeUtil } from "../../ui-kit/text/ByteSizeUtil";
import { createSlug } from "../../ui-kit/text/createSlug";
import { limitStringLength } from "../../ui-kit/text/limitStringLength";
import * as mediaBox from "../../ui-kit/text/mediaBox";
import { parseURLs } from "../../ui-kit/text/parseURLs";
import { renderTableWrapper } from "../../ui-kit/text/renderTableWrapper";
import { stripTags } from "../../ui-kit/text/stripTags";
import * as trimming from "../../ui-kit/text/trim";
import * as uploadLimits from "../../ui-kit/text/uploadLimits";
import * as urls from "../../ui-kit/text/urls";
import { getStrDiff } from "./getStrDiff";
import * as smartTags from "./smartTags";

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
