/** A Chromium as on a modest phone: processor slowed four times, 10 Mbit/s with 40 ms to the server. */
import { type Browser, type BrowserContext, type CDPSession, chromium, type Page } from "@playwright/test";
import { DemoPlatform } from "../e2e/platform";

const SLOWDOWN = 4;
const BYTES_PER_SECOND = 10_000_000 / 8;
/**
 * A browser that is driven by a program parses code a second time for each error record that the code creates, which
 * React does while it loads. Readers do not pay for that, unless positions are kept from the first time.
 */
const KEEP_POSITIONS = "--no-enable-lazy-source-positions";

export interface Visit {
  page: Page;
  cdp: CDPSession;
  close: () => Promise<void>;
}

export class SlowBrowser {
  private constructor(
    private readonly browser: Browser,
    private readonly platform: DemoPlatform,
  ) {}

  static async open(platform: DemoPlatform, engineFlags = ""): Promise<SlowBrowser> {
    const browser = await chromium.launch({
      executablePath: process.env.CHROMIUM,
      args: [`--js-flags=${KEEP_POSITIONS} ${engineFlags}`],
    });
    return new SlowBrowser(browser, platform);
  }

  /** A first visit with empty caches. */
  async visit({
    width = 1440,
    height = 900,
    account = "employee",
    slowdown = SLOWDOWN,
  } = {}): Promise<Visit> {
    const context: BrowserContext = await this.browser.newContext({ viewport: { width, height } });
    const page = await context.newPage();
    // The measuring functions are compiled with calls of this helper, which the page does not know.
    await page.addInitScript({ content: "globalThis.__name = (value) => value;" });
    await this.platform.signIn(page, account);
    const cdp = await context.newCDPSession(page);
    await cdp.send("Network.enable");
    await cdp.send("Network.emulateNetworkConditions", {
      offline: false,
      latency: 40,
      downloadThroughput: BYTES_PER_SECOND,
      uploadThroughput: BYTES_PER_SECOND,
    });
    await cdp.send("Emulation.setCPUThrottlingRate", { rate: slowdown });
    return { page, cdp, close: () => context.close() };
  }

  close(): Promise<void> {
    return this.browser.close();
  }
}

export function median(values: number[]): number {
  const sorted = values.toSorted((a, b) => a - b);
  return sorted[Math.floor(sorted.length / 2)] ?? Number.NaN;
}
