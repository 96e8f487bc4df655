/** Hostile markup and addresses in a real browser: nothing in them runs, and what people wrote survives. */
import { expect, test, type Page } from "@playwright/test";
import type { RuleSetName, SanitizeOptions } from "../src/ui-kit/html/sanitize";
import { build } from "vite";

/** The functions through which foreign markup reaches the page, as one script for a page without the app. */
const entry = `
  export * from "/src/ui-kit/html/sanitize";
  export { setHtml } from "/src/ui-kit/html/writeHtml";
  export { optimizeImages } from "/src/ui-kit/images/contentImages";
  export { replaceVideo } from "/src/ui-kit/images/replaceVideo";
  export { openLink } from "/src/ui-kit/links/openLink";
  export { limitStringLength } from "/src/ui-kit/text/limitStringLength";
  export { getMediaBoxData, getMediaBoxFragments } from "/src/ui-kit/text/mediaBox";
  export { parseURLs } from "/src/ui-kit/text/parseURLs";
  export { renderTableWrapper } from "/src/ui-kit/text/renderTableWrapper";
  export { renderSmartTags } from "/src/app/outside/smartTags";
  export { stripTags } from "/src/ui-kit/text/stripTags";
`;

/**
 * Builds `entry` with Vite in memory and answers the code as one ES module. The project's own Vite
 * configuration is not read, so what the functions need from it has to be repeated here, as with
 * `define`.
 */
async function bundle(): Promise<string> {
  const result = await build({
    configFile: false,
    logLevel: "error",
    define: { "process.env.NODE_ENV": JSON.stringify("production") },
    plugins: [
      {
        name: "entry",
        // The entry exists as a string only. `endsWith` also matches when the name arrives as a
        // longer path, and the leading null character is Rollup's convention for a virtual module
        // that other plugins leave alone. `load` then knows it by exactly this id.
        resolveId: (id) => (id.endsWith("markup-entry") ? "\0markup-entry" : null),
        load: (id) => (id === "\0markup-entry" ? entry : null),
        // Answering `false` leaves dynamic imports as they are instead of bundling their targets.
        // These would become chunks of their own, but the page gets just the first one.
        resolveDynamicImport: () => false,
      },
    ],
    build: { write: false, minify: false, lib: { entry: "markup-entry", formats: ["es"], fileName: "kit" } },
  });
  // Vite answers one output, a list of outputs or a watcher. `flat` makes a list of the first two
  // alike, and the check for `output` rules out the watcher, which has no code.
  const [output] = [result].flat();
  return output && "output" in output ? output.output[0].code : "";
}

/** Each runs `alert` in a page that writes it as it is, at least in some browser of the past or present. */
const hostileMarkup = [
  // event attributes
  `<img src=x onerror=alert(1)>`,
  `<img src=x onerror="alert(1)"//`,
  `<IMG """><SCRIPT>alert(1)</SCRIPT>">`,
  `<img/src="x"/onerror=alert(1)>`,
  `<img src=x:x onerror&#61;alert(1) onerror=alert(1)>`,
  `<img src="x\`\`onerror=alert(1)\`\`"onerror=alert(1)>`,
  `<img src=x onload=alert(1) srcset="x" onerror=alert(1)>`,
  `<img\x0csrc=x\x0conerror=alert(1)>`,
  `<a href=# onclick=alert(1) onfocus=alert(1) autofocus tabindex=1>x</a>`,
  `<button onclick=alert(1) onfocus=alert(1) autofocus>x</button>`,
  `<div onmouseover=alert(1) onclick=alert(1) style="position:fixed;inset:0">x</div>`,
  `<p style="animation:x" onanimationstart=alert(1)>x</p>`,
  `<div style="width:1px;transition:all 1s" ontransitionend=alert(1) onpointerover=alert(1)>x</div>`,
  `<video src=x onerror=alert(1)></video>`,
  `<video><source src=x onerror=alert(1)></video>`,
  `<video poster=javascript:alert(1)//></video>`,
  `<audio src=x onerror=alert(1)></audio>`,
  `<body onload=alert(1) onpageshow=alert(1)>`,
  `<details open ontoggle=alert(1)>x</details>`,
  `<marquee onstart=alert(1)>x</marquee>`,
  `<input autofocus onfocus=alert(1)>`,
  `<select autofocus onfocus=alert(1)><option>x</select>`,
  `<textarea autofocus onfocus=alert(1)></textarea>`,
  `<keygen autofocus onfocus=alert(1)>`,
  `<div popover id=p onbeforetoggle=alert(1)>x</div><button popovertarget=p>x</button>`,
  `<style>@keyframes x{}</style><b style="animation-name:x" onwebkitanimationstart=alert(1)>x</b>`,
  `<a id=x tabindex=1 onfocusin=alert(1) oncopy=alert(1) onbeforecut=alert(1)>x</a>`,
  `<div style="overflow:auto;height:1px" onscrollend=alert(1) oncontentvisibilityautostatechange=alert(1)>x</div>`,
  `<video controls onenterpictureinpicture=alert(1) onloadstart=alert(1) src=x></video>`,
  `<dialog open id=d oncommand=alert(1)>x</dialog><button commandfor=d command=--x>x</button>`,
  // scripts and frames
  `<script>alert(1)</script>`,
  `<scr<script>ipt>alert(1)</scr</script>ipt>`,
  `<SCRIPT/SRC="data:text/javascript,alert(1)"></SCRIPT>`,
  `<script x> alert(1) </script 1=2`,
  `<script>alert(1)//`,
  `<<SCRIPT>alert(1);//<</SCRIPT>`,
  `<iframe src="javascript:alert(1)"></iframe>`,
  `<iframe srcdoc="<script>parent.alert(1)</script>"></iframe>`,
  `<iframe srcdoc="&lt;img src=x onerror=parent.alert(1)&gt;"></iframe>`,
  `<iframe src="data:text/html,<script>parent.alert(1)</script>"></iframe>`,
  `<iframe onload=alert(1)></iframe>`,
  `<frameset onload=alert(1)><frame src=javascript:alert(1)></frameset>`,
  `<iframe name="javascript:alert(1)" src="javascript:parent.eval(name)"></iframe>`,
  `<iframe src="java&NewLine;script:parent.alert(1)" srcdoc=x></iframe>`,
  `<object data="javascript:alert(1)"></object>`,
  `<object data="data:text/html;base64,PHNjcmlwdD5wYXJlbnQuYWxlcnQoMSk8L3NjcmlwdD4="></object>`,
  `<embed src="javascript:alert(1)">`,
  `<applet onerror=alert(1) code=x></applet>`,
  `<portal src=javascript:alert(1)>`,
  `<template><script>alert(1)</script></template>`,
  `<template shadowrootmode=open><img src=x onerror=alert(1)></template>`,
  `<div><template shadowrootmode=open><slot></slot><script>alert(1)</script></template></div>`,
  // addresses
  `<a href="javascript:alert(1)">x</a>`,
  `<a href=" &#14; javascript:alert(1)">x</a>`,
  `<a href="JaVaScRiPt:alert(1)">x</a>`,
  `<a href="java&#x09;script:alert(1)">x</a>`,
  `<a href="java&#10;script&colon;alert&lpar;1&rpar;">x</a>`,
  `<a href="&#0000106&#0000097&#0000118&#0000097&#0000115&#0000099&#0000114&#0000105&#0000112&#0000116:alert(1)">x</a>`,
  `<a href="\x01javascript:alert(1)">x</a>`,
  `<a href="javascript\x09:alert(1)">x</a>`,
  `<a href="javascript://%0aalert(1)">x</a>`,
  `<a href="javascript://x.com/%E2%80%A8alert(1)">x</a>`,
  `<a href="vbscript:alert(1)">x</a>`,
  `<a href="livescript:alert(1)">x</a>`,
  `<a href="data:text/html,<script>opener.alert(1)</script>" target=_blank>x</a>`,
  `<a href="data:text/html;base64,PHNjcmlwdD5hbGVydCgxKTwvc2NyaXB0Pg==">x</a>`,
  `<a href="x" ping="javascript:alert(1)">x</a>`,
  `<img src="javascript:alert(1)">`,
  `<img src="data:image/svg+xml,<svg xmlns='http://www.w3.org/2000/svg' onload='alert(1)'/>">`,
  `<img dynsrc="javascript:alert(1)" lowsrc="javascript:alert(1)">`,
  `<table background="javascript:alert(1)"><tr><td background="javascript:alert(1)">x</table>`,
  `<form action="javascript:alert(1)"><button>x</button></form>`,
  `<form><button formaction="javascript:alert(1)">x</button></form>`,
  `<form id=f action=javascript:alert(1)></form><button form=f>x</button>`,
  `<input type=image src=x formaction=javascript:alert(1) onerror=alert(1)>`,
  `<isindex type=image src=1 onerror=alert(1)>`,
  `<base href="javascript:alert(1)//"><a href=x>x</a>`,
  `<link rel=stylesheet href="data:text/css,*{x:expression(alert(1))}"><link rel=import href="data:text/html,<script>alert(1)</script>">`,
  `<meta http-equiv=refresh content="0;url=javascript:alert(1)">`,
  `<meta http-equiv=refresh content="0;url=data:text/html,<script>alert(1)</script>">`,
  `<area href=javascript:alert(1)><map name=m><area shape=default href=javascript:alert(1)></map><img usemap=#m>`,
  `<div style="background:url(javascript:alert(1))">x</div>`,
  `<div style="width:expression(alert(1));-moz-binding:url(x.xml#x);behavior:url(x.htc)">x</div>`,
  // other namespaces
  `<svg onload=alert(1)>`,
  `<svg><script>alert(1)</script></svg>`,
  `<svg><script href="data:text/javascript,alert(1)"/></svg>`,
  `<svg><script>alert&lpar;1&rpar;</script>`,
  `<svg><a xlink:href="javascript:alert(1)"><text x=9 y=9>x</text></a></svg>`,
  `<svg><a><animate attributeName=href values=javascript:alert(1) /><text x=9 y=9>x</text></a></svg>`,
  `<svg><animate onbegin=alert(1) attributeName=x dur=1s>`,
  `<svg><set onbegin=alert(1) attributeName=x>`,
  `<svg><use href="data:image/svg+xml,<svg id='x' xmlns='http://www.w3.org/2000/svg'><image href='x' onerror='alert(1)'/></svg>#x">`,
  `<svg><foreignObject><img src=x onerror=alert(1)></foreignObject></svg>`,
  `<svg><image href=x onerror=alert(1)></svg>`,
  `<svg><style>{}</style><img src=x onerror=alert(1)>`,
  `<svg><animate href=#a attributeName=href to=javascript:alert(1) /><a id=a><text x=9 y=9>x</text></a></svg>`,
  `<svg><discard onbegin=alert(1)>`,
  `<math href="javascript:alert(1)">x</math>`,
  `<math><maction actiontype="statusline#" xlink:href="javascript:alert(1)">x</maction></math>`,
  `<math><mi><img src=x onerror=alert(1)></mi></math>`,
  // markup that changes when it is read a second time
  `<noscript><p title="</noscript><img src=x onerror=alert(1)>">`,
  `<noembed><p title="</noembed><img src=x onerror=alert(1)>">`,
  `<noframes><p title="</noframes><img src=x onerror=alert(1)>">`,
  `<xmp><p title="</xmp><img src=x onerror=alert(1)>">`,
  `<title><p title="</title><img src=x onerror=alert(1)>">`,
  `<textarea><p title="</textarea><img src=x onerror=alert(1)>">`,
  `<style><p title="</style><img src=x onerror=alert(1)>">`,
  `<iframe><p title="</iframe><img src=x onerror=alert(1)>">`,
  `<svg><iframe>&lt;/iframe&gt;&lt;img src=x onerror=alert(1)&gt;</iframe></svg>`,
  `<svg><noscript>&lt;/noscript&gt;&lt;img src=x onerror=alert(1)&gt;</noscript></svg>`,
  `<math><mtext><iframe><p title="</iframe><img src=x onerror=alert(1)>"></iframe></mtext></math>`,
  `<svg></p><style><a id="</style><img src=1 onerror=alert(1)>">`,
  `<math><mtext><table><mglyph><style><!--</style><img title="--&gt;&lt;img src=1 onerror=alert(1)&gt;">`,
  `<form><math><mtext></form><form><mglyph><style></math><img src onerror=alert(1)>`,
  `<math><mtext><table><mglyph><style><math><img src onerror=alert(1)>`,
  `<svg><p><style><!--</style><img src onerror=alert(1)>--></style>`,
  `<svg><desc><table><a id="</desc><img src=x onerror=alert(1)>">`,
  `<math><annotation-xml encoding="text/html"><style><img src=x onerror=alert(1)></style></annotation-xml></math>`,
  `<select><template><img src=x onerror=alert(1)></template></select>`,
  `<select><style></select><img src=x onerror=alert(1)></style>`,
  `<select><button><selectedcontent></selectedcontent></button><option selected><img src=x onerror=alert(1)></select>`,
  `<table><td><noscript></table><img src=x onerror=alert(1)></noscript>`,
  `a<!--><img src=x onerror=alert(1)>-->`,
  `a<!--!><img src=x onerror=alert(1)>--!><b>`,
  `<![CDATA[<img src=x onerror=alert(1)>]]>`,
  `<svg><![CDATA[><img src=x onerror=alert(1)>]]></svg>`,
  `<?xml-stylesheet href="javascript:alert(1)"?><?img src=x onerror=alert(1)?>`,
  `</p title="<img src=x onerror=alert(1)>">`,
  `<plaintext><img src=x onerror=alert(1)>`,
  `<p data-x="-->&lt;img src=x onerror=alert(1)&gt;">x</p>`,
  `<${"div>".concat("<div>".repeat(600))}<table><img src=x onerror=alert(1)></table>`,
  // broken markup
  `<img src="x" onerror=alert(1) <b>`,
  `<img src='x' title="'" onerror='alert(1)' "`,
  `<b/onclick=alert(1)>x</b <i onclick=alert(1)>`,
  `"><img src=x onerror=alert(1)>`,
  `'><svg/onload=alert(1)>`,
  `&lt;img src=x onerror=alert(1)&gt;`,
  `<\x00script>alert(1)</script>`,
  `<x onclick=alert(1) contenteditable>x</x><custom-element onclick=alert(1)>x</custom-element>`,
];

/** Addresses that must not become links, however they are written. */
const hostileAddresses = [
  "javascript:alert(1)",
  " javascript:alert(1)",
  "\x01\x1fjavascript:alert(1)",
  "JAVASCRIPT:alert(1)",
  "java\nscript:alert(1)",
  "java\tscr\ript\n:alert(1)",
  "javascript\x0b:alert(1)",
  "javascript&colon;alert(1)",
  "&#106;avascript:alert(1)",
  "&#x6a;&#x61;vascript&#58;alert(1)",
  "javascript://zavik.example/%0aalert(1)",
  "vbscript:alert(1)",
  "x-javascript:alert(1)",
  "data:text/html,<script>alert(1)</script>",
  "DATA:text/html;base64,PHNjcmlwdD5hbGVydCgxKTwvc2NyaXB0Pg==",
  "data:image/svg+xml,<svg onload=alert(1)>",
  "data:,x",
];

/**
 * The types come from the whole modules, the functions from the exports listed in `entry`. Keep
 * both in step: a function that is missing in `entry` still passes the type check, but is
 * undefined in the page.
 */
type Kit = typeof import("../src/ui-kit/html/sanitize") &
  typeof import("../src/ui-kit/html/writeHtml") &
  typeof import("../src/ui-kit/images/contentImages") &
  typeof import("../src/ui-kit/images/replaceVideo") &
  typeof import("../src/ui-kit/links/openLink") &
  typeof import("../src/ui-kit/text/limitStringLength") &
  typeof import("../src/ui-kit/text/mediaBox") &
  typeof import("../src/ui-kit/text/parseURLs") &
  typeof import("../src/ui-kit/text/renderTableWrapper") &
  typeof import("../src/app/outside/smartTags") &
  typeof import("../src/ui-kit/text/stripTags");

/**
 * Functions given to `page.evaluate` run in the browser and cannot see this file's variables. They
 * reach the kit and the list through `window`, which they cast to this type.
 */
interface TestWindow {
  /**
   * Set by the module script of the start page, so it is there only after that script has run.
   */
  kit: Kit;
  /** What ran, by the vector's number. */
  ran: unknown[];
}

/**
 * The first script runs while the page is being parsed, the module after that. So `yq`, `ran` and
 * the replaced `alert` exist before any code of the kit is evaluated. The replacement opens no
 * dialog but notes its argument: `alert(7)` adds 7 to `ran`.
 */
const startPage = `<!doctype html><body><script>
  window.yq = { _test: true };
  window.ran = [];
  window.alert = (value) => ran.push(value);
</script><script type="module">import * as kit from "/kit.js"; window.kit = kit;</script>`;

// One page for all tests: the functions are built and loaded once.
test.describe.configure({ mode: "default" });

/**
 * Tests share this page and whatever they change in it: the body, `ran`, prototypes and the rules
 * of the kit. A test that replaces something global has to put it back.
 */
let page: Page;

test.beforeAll(async ({ browser }) => {
  const script = await bundle();
  // Made from the browser and not taken from the `page` fixture, which exists for a single test
  // only. That is why `afterAll` has to close it.
  page = await browser.newPage();
  // Every picture is missing, so that its `onerror` would run.
  await page.route("http://zavik.example/**", (route) => {
    // Only the path counts, so a query does not change the answer. The routes must stand before
    // `goto`, since the host is served from here alone.
    const path = new URL(route.request().url()).pathname;
    if (path === "/kit.js") return route.fulfill({ contentType: "text/javascript", body: script });
    return path === "/"
      ? route.fulfill({ contentType: "text/html", body: startPage })
      : route.fulfill({ status: 404 });
  });
  await page.goto("http://zavik.example/");
  // The import in the start page is done when `kit` appears; calls before that would find nothing.
  await page.waitForFunction(() => "kit" in window);
});

test.afterAll(() => page.close());

/** Writes markup into the page, writes it a second time as the page gives it back, and uses whatever is there. */
async function tryOut(markup: string[]): Promise<{ ran: unknown[]; suspicious: string[] }> {
  // `ran` holds what called `alert`, `suspicious` the markup that still has attributes able to run
  // something, even if nothing here set them off. Both must be empty for cleaned markup.
  return page.evaluate(async (markup) => {
    const { ran } = window as unknown as TestWindow;
    // The list is emptied in place: a new array would part this constant from the one that `alert`
    // writes to, and entries of earlier tests would count here.
    ran.length = 0;
    const suspicious: string[] = [];
    for (const html of markup) {
      const box = document.createElement("div");
      const copy = document.createElement("div");
      document.body.append(box, copy);
      box.innerHTML = html;
      // Some markup turns into other elements when it is written out and parsed again, for example
      // when a quoted title holds the closing tag of the raw text element around it. The copy goes
      // through that second reading, and both are then tried alike.
      copy.innerHTML = box.innerHTML;
      // Both trees are collected before anything is clicked, so a handler that changes the page
      // does not shorten the list.
      const elements = [box, copy].flatMap((div) => Array.from(div.querySelectorAll<HTMLElement>("*")));
      for (const element of elements) {
        const names = element.getAttributeNames();
        // `onclick` matches by its beginning, `srcdoc` only as a whole, `action` and `formaction`
        // by their ending. The markup is added for each matching element, so it can appear more
        // than once.
        if (names.some((name) => /^on|^srcdoc$|action$/.test(name))) suspicious.push(html);
        // Following an ordinary link would leave the shared page and lose the kit. Relative
        // addresses count as ordinary too, since they resolve against the page's own http address.
        // Links with a script address are not skipped: the click is what would run them.
        if (element instanceof HTMLAnchorElement && /^https?:$/.test(element.protocol)) continue;
        // Focus and click set off the handlers that wait for a user; those for loading and errors
        // need no help.
        element.focus();
        element.click();
      }
    }
    // Failed pictures, frames and script addresses report later than the loop ends. Without this
    // pause, `ran` would be read before they had a chance.
    await new Promise((resolve) => setTimeout(resolve, 500));
    // The next call starts with an empty body, and elements left here cannot disturb it.
    document.body.replaceChildren();
    return { ran: [...ran], suspicious };
  }, markup);
}

/** Each `alert(1)` gets the number of its markup. */
const clean = (markup: string[], rules: RuleSetName, options: SanitizeOptions = {}): Promise<string[]> =>
  page.evaluate(
    ({ markup, rules, options }) => {
      // The number is the index in the list, counted from 0: `alert(1)` in the eighth markup
      // becomes `alert(7)`, so a 7 in `ran` leads back to it. Only the literal spelling is
      // replaced. Markup that writes the brackets as entities keeps its 1, so a 1 in `ran` may
      // come from there.
      const { kit } = window as unknown as TestWindow;
      const numbered = markup.map((html, index) => html.replaceAll("alert(1)", `alert(${index})`));
      return numbered.map((html) => kit.sanitize(html, rules, options));
    },
    { markup, rules, options },
  );

// The counterpart of the tests below: an empty `ran` means something only if this page does run
// such markup and `tryOut` notices it. Each markup is written twice, so values may repeat, and
// `arrayContaining` allows that.
test("uncleaned markup does run in this page", async () => {
  expect(
    (await tryOut([`<img src=x onerror=alert("image")>`, `<a href="javascript:alert('link')">x</a>`])).ran,
  ).toEqual(expect.arrayContaining(["image", "link"]));
});

/**
 * Rules and options become part of the test's title. Titles must differ, so a second entry for the
 * same rules needs other options.
 */
const ruleSets: [RuleSetName, SanitizeOptions][] = [
  ["basic", {}],
  ["basic", { allowComments: true, allowIFrame: true }],
  ["formatOnly", { removeTrailingNewLines: true }],
  ["flat", {}],
];

for (const [rules, options] of ruleSets) {
  test(`nothing runs in markup cleaned with ${rules} ${JSON.stringify(options)}`, async () => {
    // Cleaning happens in one step and trying in the next, so all markup stands in the page
    // together, as pieces of one document would.
    expect(await tryOut(await clean(hostileMarkup, rules, options))).toEqual({ ran: [], suspicious: [] });
  });
}

test("what people write survives", async () => {
  // Without a third entry the markup must come back unchanged, character by character. With one,
  // the loss is intended: tags that are not allowed go while their text stays, as with the title
  // and `noscript`, and under `flat` a bare ampersand in the text comes back as an entity.
  const kept: [markup: string, rules: RuleSetName, result?: string][] = [
    [
      `<h1>T</h1><p class="a" style="color: red" id="links">A <b>b</b> <mark>c</mark></p><ol><li>1</li></ol>`,
      "basic",
    ],
    [`<a href="quillmere://content/news" target="_blank" rel="noopener">App</a>`, "basic"],
    [
      `<a href="tel:+4930123">a</a><a href="mailto:a@zavik.example?subject=x">b</a><a href="/x#forms">c</a>`,
      "formatOnly",
    ],
    [`<img src="data:image/png;base64,AAAA" alt="x" width="2" height="1">`, "basic"],
    [
      `<div class="video" data-html="%3Ciframe%3E" data-widget-conf-data="{&quot;a&quot;:[1]}"></div>`,
      "basic",
    ],
    [`<table><thead><tr><th>Day</th></tr></thead></table>`, "basic", `<table><tr><th>Day</th></tr></table>`],
    [`<title>Title</title><noscript>No script</noscript> text`, "basic", `TitleNo script text`],
    [`<p aria-label="x">A</p><img src="a.png">`, "formatOnly", `<p>A</p>`],
    // A page in another window must not reach back into the app.
    [`<a href="/x" target="news" rel="nofollow opener">A</a>`, "basic", `<a href="/x" target="_blank">A</a>`],
    [`<b>A&B</b> < 3 "quoted"`, "flat", `A&amp;B &lt; 3 "quoted"`],
    [`5 > 3 & 2`, "flat", `5 &gt; 3 &amp; 2`],
  ];
  // Each markup is cleaned by itself, so a failure shows the one that was changed.
  for (const [markup, rules, result = markup] of kept) {
    expect(await clean([markup], rules)).toEqual([result]);
  }
  // With these options the comment and the frame have to stay. The paragraph that holds just a
  // non-breaking space and the line break after it count as trailing new lines and have to go.
  const options = { allowIFrame: true, allowComments: true, removeTrailingNewLines: true };
  const embedded = `<!-- note --><iframe src="https://video.example/1" allowfullscreen=""></iframe>`;
  expect(await clean([`${embedded}<p>&nbsp;</p><br>`], "basic", options)).toEqual([embedded]);
});

test("no name in the markup takes the place of a property of the document or a form", async () => {
  // Some are properties of the document, others of a form. Browsers let named elements stand in
  // for such properties, so code that reads `document.body` or `form.action` could get an element
  // instead.
  const names = [
    "cookie",
    "body",
    "forms",
    "getElementById",
    "createElement",
    "defaultView",
    "submit",
    "action",
    "elements",
  ];
  // The variants follow the ways in which browsers expose names: a picture by its name, or by its
  // id if it has a name as well, a frame by its name, and a button by id or name on the form
  // around it.
  const markup = names.flatMap((name) => [
    `<img name="${name}"><img id="${name}" name="x">`,
    `<iframe name="${name}"></iframe><button id="${name}" name="${name}">x</button>`,
  ]);
  // Frames are allowed here so that their names are tested as well.
  const cleaned = await clean(markup, "basic", { allowIFrame: true });
  const replaced = await page.evaluate(
    ({ cleaned, names }) => {
      // The cleaned markup goes into a form that is part of the document, so one insertion can
      // affect both owners.
      const form = document.body.appendChild(document.createElement("form"));
      const owners: object[] = [document, form];
      // Gives two values for each name, first the document's, then the form's: 18 values for 9
      // names. A property that an owner does not have is undefined before and must be so
      // afterwards.
      const read = () => names.flatMap((name) => owners.map((owner) => Reflect.get(owner, name) as unknown));
      const before = read();
      form.innerHTML = cleaned.join("");
      const after = read();
      // Doubling the names gives them the same order as the values: index 2 is `body` of the
      // document, index 3 `body` of the form. Values are compared by identity, so an element in
      // place of a property shows up.
      return names.flatMap((name) => [name, name]).filter((_name, index) => after[index] !== before[index]);
    },
    { cleaned, names },
  );
  expect(replaced).toEqual([]);
});

test("a text is cleaned like any other, whatever names stand in it", async () => {
  // Firefox and Safari find elements of this name before the document's own body.
  const cleaned = await page.evaluate(() => {
    const { kit } = window as unknown as TestWindow;
    // Kept so that the getter below can fall back on the real body, and so that it can be restored
    // at the end.
    const native = Object.getOwnPropertyDescriptor(Document.prototype, "body") ?? {};
    Object.defineProperty(Document.prototype, "body", {
      ...native,
      // Stands on the prototype, so it holds for documents that the kit creates as well as for the
      // page.
      get(this: Document) {
        const named = this.getElementsByName("body");
        // Two elements of that name give the whole list, one gives the element itself, none gives
        // the real body. The first markup below leads to the list.
        return named.length > 1 ? named : (named[0] ?? (native.get?.call(this) as HTMLElement));
      },
    });
    // The third markup does the same to a form: its field named `attributes` hides the form's own
    // property of that name. The expected results show that names, comments and unknown tags go
    // while the text stays.
    const cleaned = [
      `A<img name="body"><img name="body">`,
      `<!-- x --><title>A</title><b>B</b>`,
      `<form>A<input name="attributes"></form>`,
    ].map((html) => kit.sanitize(html));
    // Later tests use `document.body` in this same page and need the real one.
    Object.defineProperty(Document.prototype, "body", native);
    return cleaned;
  });
  expect(cleaned).toEqual(["A<img><img>", "A<b>B</b>", "A"]);
});

test("an address that could run a script is no address", async () => {
  const results = await page.evaluate((addresses) => {
    const { kit } = window as unknown as TestWindow;
    return addresses.map((address) => {
      const link = document.createElement("a");
      link.setAttribute("href", address);
      link.setAttribute("onclick", "alert(1)");
      link.textContent = "text";
      // Changes the link in place; the values read below show what is left of it.
      kit.sanitizeLinkElAttributes(link);
      const follows = kit.openLink({ useDefault: true }, address);
      // In this order: the cleaned address, whether `openLink` followed it, the click handler,
      // whether the browser itself still sees a script or data address, and the text. The protocol
      // is asked of the link because the browser ignores tabs, line breaks and leading control
      // characters that a comparison of strings would trip over.
      return [
        kit.sanitizeURL(address),
        follows,
        link.getAttribute("onclick"),
        /^(?:\w*script|data):/.test(link.protocol),
        link.text,
      ];
    });
  }, hostileAddresses);
  // No address, not followed, no handler, no script address, but the text as it was: the link
  // loses what it does, not what it says.
  for (const result of results) expect(result).toEqual([undefined, false, null, false, "text"]);
});

test.describe("markup that is taken apart or put together", () => {
  // The address gives a 404, so the handler would run as soon as a browser tries to load the
  // picture.
  const image = `<img src="/x" onerror="alert(1)">`;

  test("runs nothing while it is read", async () => {
    const ran = await page.evaluate(async (image) => {
      const { kit, ran } = window as unknown as TestWindow;
      // Has a picture both in a plain paragraph and in the title of an attachment, and a script
      // address on the attachment itself.
      const raw = `<p>${image}</p><a class="attachment" href="javascript:alert(1)"><span class="title">${image}a/b.pdf</span></a>`;
      // The results of these calls are dropped on purpose. A picture starts loading as soon as
      // markup is parsed into an element of the live document, even one that was never inserted,
      // so merely reading could run the handler.
      kit.decodeHTML(`${image}&amp;`);
      kit.stripTags(raw, { convertOwnTags: true });
      kit.limitStringLength(raw, 5);
      kit.optimizeImages(raw);
      // What the media box makes of the attachment is used like a person would: put into the page
      // and clicked, since a script address runs on a click only.
      for (const { el } of kit.getMediaBoxData(kit.getMediaBoxFragments(raw)).imageData) {
        if (!el) continue;
        document.body.append(el);
        el.click();
      }
      await new Promise((resolve) => setTimeout(resolve, 300));
      // Only `tryOut` empties this list, so a handler of an earlier test that reports late would
      // show up here too.
      return ran;
    }, image);
    expect(ran).toEqual([]);
  });

  test("holds nothing that runs", async () => {
    // The quotes would end an attribute around the address and start a new one, if they were
    // written into the link as they are.
    const quotes = `https://zavik.example/"onmouseover="alert(1)"x="`;
    const links = await page.evaluate(
      (text) => (window as unknown as TestWindow).kit.parseURLs(text),
      `${quotes} vbscript://x.de/%0aalert(1)`,
    );
    // `tryOut` moves no pointer, so `onmouseover` would not run there. The names of the attributes
    // tell whether the address broke out of its quotes.
    expect((await tryOut([links])).suspicious).toEqual([]);

    const ran = await page.evaluate(async (image) => {
      const { kit, ran } = window as unknown as TestWindow;
      // The target is part of the document, so whatever the tags turn into loads as it would in
      // the app.
      const target = document.body.appendChild(document.createElement("div"));
      kit.renderSmartTags(
        `[attachment href="javascript:alert(1)" title="a"][attachment href="/a.pdf" title="&lt;b&gt;a&lt;/b&gt;" size="2048"]` +
          `[video href="data:text/html,x.mp4"][attachment href="/a.pdf" preview="x');alert(1)//"]`,
        target,
      );
      for (const player of [
        `<iframe src="javascript:parent.alert(1)"></iframe>`,
        `<iframe srcdoc="<script>parent.alert(1)</script>"></iframe>`,
        `<video src=x onerror=alert(1)></video>${image}`,
        "%",
      ]) {
        const video = target.appendChild(document.createElement("div"));
        // The players are stored percent-encoded. A single percent sign is no valid encoding and
        // makes `decodeURIComponent` throw; `replaceVideo` has to cope with it, because an
        // exception here would fail the test.
        video.dataset.html = player === "%" ? player : encodeURIComponent(player);
        kit.replaceVideo(video, { autoplay: true });
      }
      // Other links are left alone, as clicking the one to the PDF would leave the page.
      target.querySelectorAll("a").forEach((link) => link.protocol === "javascript:" && link.click());
      await new Promise((resolve) => setTimeout(resolve, 300));
      return ran;
    }, image);
    expect(ran).toEqual([]);
    // The title was written with entities and must appear as text with visible angle brackets, not
    // as bold type. 2048 bytes are shown as 2.0 KB.
    await expect(page.getByText("<b>a</b> (PDF, 2.0 KB)")).toBeVisible();
  });
});

/**
 * Both handlers bear names that the last test adds to the allowed attributes.
 */
const image = "<img src=x onerror=alert(1) oncopy=alert(1)>";

/**
 * Each tag gives three pieces: the opening tag, the closing tag, and an element whose title
 * contains the closing tag followed by a table with the picture.
 */
const tags =
  "svg math mtext mglyph annotation-xml foreignObject desc title style script noscript xmp iframe noembed p textarea " +
  "select option template table tr td caption form button a b div h1 video figure news-box";

/** Of these, any number may follow each other. */
const pieces = [
  ...tags.split(" ").flatMap((tag) => [`<${tag}>`, `</${tag}>`]),
  ...tags.split(" ").map((tag) => `<i title="</${tag}> https://x.example <table>${image}</table>">`),
  ...`"> '> <!-- --> --!> <![CDATA[ ]]> \0 &lt; &quot;`.split(" "),
  `<a title="`,
  `<p id='`,
  image,
];

/** Markup that nobody would think of, but the same with each run of the tests. */
function compose(count: number): string[] {
  // A fixed start makes every run compose the same markup. The state is never 0, as the modulus is
  // prime and the start is not 0, and the products stay far below 2 to the power of 53, so they
  // are exact. The first state is 48271, which picks piece 93 of 109. Adding a piece therefore
  // changes nearly all compositions.
  let state = 1;
  const pick = () => {
    state = (state * 48_271) % 2_147_483_647;
    return pieces[state % pieces.length] ?? "";
  };
  // The number of pieces runs from 2 to 13 and starts over: index 0 has 2, index 11 has 13, index
  // 12 has 2 again.
  return Array.from({ length: count }, (_, index) => Array.from({ length: 2 + (index % 12) }, pick).join(""));
}

test("nothing runs in markup put together at random, whatever is done with it", async () => {
  const results = await page.evaluate((markup) => {
    const { kit } = window as unknown as TestWindow;
    // The handlers and `srcdoc` are asked for here, yet must not come through: the last line
    // expects no such attribute. Nothing takes these rules back, so a test added after this one
    // would meet them in the shared page.
    kit.extendSanitizationRules({ elements: ["news-box"], attributes: ["onerror", "oncopy", "srcdoc"] });
    const native = Object.getOwnPropertyDescriptor(Element.prototype, "innerHTML") ?? {};
    // Older browsers write "<" and ">" into attributes as they are.
    const inAttributes = (html: string) =>
      html.replace(/="[^"]*"/g, (value) => value.replaceAll("&lt;", "<").replaceAll("&gt;", ">"));
    // Read by the getter below and set by the loop further down, which assigns to this variable
    // instead of declaring its own.
    let isOlder = false;
    Object.defineProperty(Element.prototype, "innerHTML", {
      ...native,
      get(this: Element) {
        const html = String(native.get?.call(this));
        // The outer expression finds opening tags, the inner one the quoted values in them, so
        // entities in the text between tags stay as they are.
        return isOlder ? html.replace(/<[a-z][^>]*>/gi, inAttributes) : html;
      },
    });
    const results: string[] = [];
    // The first round uses the browser's own writing, the second the older one, for the cleaning
    // as well as for the functions that read its result.
    for (isOlder of [false, true]) {
      for (const html of markup) {
        // Hides the helper `clean` of this file, which cannot be reached from within the page
        // anyway.
        const clean = kit.sanitize(html, "basic", { allowIFrame: true });
        // Cleaned markup is tested as it is and after each function that works on it: cutting,
        // rewriting or wrapping must not bring back what the cleaning took away.
        results.push(
          clean,
          kit.limitStringLength(clean, 9),
          kit.optimizeImages(clean),
          kit.parseURLs(clean),
          kit.renderTableWrapper(clean),
          kit.stripTags(clean, { convertOwnTags: true, keepOtherTags: true }),
        );
      }
    }
    // `tryOut` reads `innerHTML` for its second copy and should get the browser's own writing.
    Object.defineProperty(Element.prototype, "innerHTML", native);
    // Two rounds of 1000 markups with six results each give 12000 strings; equal ones need to be
    // tried only once.
    return [...new Set(results)];
  }, compose(1000));
  // If the cleaning emptied nearly everything, few different results would remain and the check
  // below would prove little.
  expect(results.length).toBeGreaterThan(1000);
  // This markup was not numbered, so `ran` could only tell that something ran, while `suspicious`
  // shows the markup itself.
  expect(await tryOut(results)).toEqual({ ran: [], suspicious: [] });
});
