/** The patterns by which text, editors and the native shell recognise addresses. */
import { escapeRegExp } from "../../core/common/escapeRegExp";
import { App } from "../../core/config/App";
import { hostPattern, settings } from "./settings";

/** Endings by which an address without scheme is told from two sentences that lack the blank between them. */
const endings =
  "com|org|net|info|biz|edu|gov|int|eu|io|app|dev|ai|cloud|shop|online|site|tech|jobs|news|company|" +
  "ac|ae|al|ar|at|au|ba|be|bg|br|by|ca|ch|cl|cn|co|cy|cz|de|dk|ee|es|fi|fr|gr|hk|hr|hu|id|ie|il|is|it|jp|ke|kr|" +
  "kz|li|lt|lu|lv|md|me|mk|mt|mx|my|ng|nl|no|nz|pe|ph|pk|pl|pt|ro|rs|ru|sa|se|sg|si|sk|th|tn|tr|tw|ua|uk|us|vn|za";

const rest = String.raw`(?:[^\s<>"']*[^\s<>"',:!?])?`;
const label = String.raw`[\p{L}\p{N}](?:[\p{L}\p{N}_-]*[\p{L}\p{N}])?`;

/** An e-mail address anywhere in a text. */
export const emailValidation = /.+@[a-zA-Z0-9äöüÄÖÜß.-]+\.[a-zA-Z]{2,}/;

function appUrlScheme(): RegExp {
  return new RegExp(`^(?:dederadudiriri|quillmere(?:-${escapeRegExp(App.sbappid)})?)://`);
}

function imageUrlPattern(): RegExp {
  return new RegExp(`\\.(?:png|jpe?g|bmp|gif)$|^https?://${hostPattern(settings().videoImageHosts)}`, "i");
}

let scheme: RegExp | undefined;
let imageUrl: RegExp | undefined;

export const UrlPatterns = {
  /** The beginning of a link into the app. */
  get appUrlScheme(): RegExp {
    return (scheme ??= appUrlScheme());
  },
  /** Whole addresses in running text, with or without scheme. */
  urlPattern: new RegExp(
    String.raw`(?<![\p{L}\p{N}@/.:_-])(?:[a-z][a-z\d+.-]{1,30}://[^\s<>"'/?#]${rest}|` +
      String.raw`(?:www\.(?:${label}\.)+\p{L}{2,}|(?:${label}\.)+(?:${endings}))(?![\p{L}\p{N}@_-]|\.\p{L})` +
      String.raw`(?::\d+)?(?:[/?#]${rest})?)`,
    "gu",
  ),
  protocolPattern: /[a-z]{3,9}:\/\//i,
  protocolPrefixPattern: /^[a-z]{0,9}:?\/\//i,
  /** A picture, by its file extension or because the video platform serves it. */
  get imageUrlPattern(): RegExp {
    return (imageUrl ??= imageUrlPattern());
  },
  tablePattern: /<table\b[^>]*>[\s\S]*?<\/table>/gi,
  idCleanPattern: /[^_a-zA-Z\d-]+/gm,
  /** An address with scheme, or a path. */
  linkPattern:
    /^(?:[a-z]{0,9}:?\/\/|\/[\w-](?:[\w-][^\w-]?|[^\w-])[\w-](?:[^\w-]?[\w-])*(?:\/[\w ./?%&=-])?\S)/i,
};
