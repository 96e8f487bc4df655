// A content block of the company's own: how many days are left until something.
window.defineBlock({
  blockDefinition: {
    name: "countdown-block",
    label: "Countdown",
    attributes: ["event", "date"],
    configurationSchema: {
      type: "object",
      required: ["event", "date"],
      properties: {
        event: { type: "string", title: "Event" },
        date: { type: "string", title: "Date", format: "date" },
      },
    },
    factory: (Block, api) =>
      class extends Block {
        static observedAttributes = ["event", "date"];

        renderBlock(container) {
          const { event = "", date = "" } = this.parseAttributes();
          // A date without a time counts from midnight UTC, and rounding up turns 30 hours (1.25
          // days) into 2 days. A date that can't be parsed makes this NaN.
          const days = Math.ceil((new Date(date) - Date.now()) / 86_400_000);
          const texts = this.contentLanguage.startsWith("de")
            ? ["Es ist so weit", "noch 1 Tag", `noch ${days} Tage`]
            : ["The day has come", "1 day to go", `${days} days to go`];
          const { clientPrimaryA11y } = api.getLegacyAppTheme().colors;
          // The clamp turns days into an index: -3 and 0 pick the first text, 1 the second, 12 the
          // third. NaN passes through the clamp and finds no text, so the number stays blank.
          const number = Object.assign(document.createElement("strong"), {
            textContent: texts[Math.min(2, Math.max(0, days))] ?? "",
          });
          number.style.cssText = `display: block; font-size: 2em; line-height: 1.2; color: ${clientPrimaryA11y}`;
          // Replacing what is there lets the block render again without piling up; as a string,
          // the event becomes plain text, not markup.
          container.replaceChildren(number, event);
        }

        unmountBlock(container) {
          container.replaceChildren();
        }
      },
  },
});
