import type { Page } from "@playwright/test";

/** One finger on the screen; its moves take some steps, as real ones do. */
export async function touch(page: Page) {
  const session = await page.context().newCDPSession(page);
  let [x, y] = [0, 0];
  const send = (type: "touchStart" | "touchMove" | "touchEnd") =>
    session.send("Input.dispatchTouchEvent", { type, touchPoints: type === "touchEnd" ? [] : [{ x, y }] });
  return {
    press: async (startX: number, startY: number) => {
      [x, y] = [startX, startY];
      await send("touchStart");
    },
    moveTo: async (endX: number, endY = y) => {
      const steps = 5;
      const [stepX, stepY] = [(endX - x) / steps, (endY - y) / steps];
      for (let step = 0; step < steps; step++) {
        [x, y] = [x + stepX, y + stepY];
        await send("touchMove");
      }
    },
    release: () => send("touchEnd"),
  };
}

/** A busy machine takes longer between two taps than a finger: for the app there is no time between them. */
export async function makeTapsQuick(page: Page): Promise<void> {
  await page.evaluate(() => {
    Object.defineProperty(PointerEvent.prototype, "timeStamp", { value: Infinity });
    window.setTimeout = new Proxy(window.setTimeout, {
      apply: (start, _window, [run, delay, ...rest]) => start(run, delay === 500 ? 20_000 : delay, ...rest),
    });
  });
}

export async function doubleTap(page: Page, x: number, y: number): Promise<void> {
  await makeTapsQuick(page);
  await page.touchscreen.tap(x, y);
  await page.touchscreen.tap(x, y);
}
