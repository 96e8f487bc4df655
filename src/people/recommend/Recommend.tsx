/*
 * Offers two ways to recommend the app: typing addresses, or choosing a contact from the device.
 * Both pass through askWhetherAgain before recommend, so an address whose earlier sending is
 * uncertain is confirmed first. The mail card keeps its text in useUnsaved, which lets a failed or
 * late request restore or clear the field even after the form has been left. The contact card
 * keeps nothing but its busy state.
 */
import { type FormEvent, type ReactNode, useId, useRef, useState } from "react";
import { containerBridge } from "../../core/adapters/containerBridge";
import { useTranslate } from "../../core/adapters/i18n";
import { inTime } from "../../core/api/inTime";
import { yq } from "../../core/yq";
import { isOnOpenPage } from "../../ui-kit/dom/isOnOpenPage";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { whileSaving } from "../../ui-kit/form-kit/whileSaving";
import { emailValidation } from "../../ui-kit/links/UrlPatterns";
import { useUnsaved } from "../useUnsaved";
import { pickAddress } from "./pickAddress";
import { askWhetherAgain, recommend } from "./sendRecommendations";

export function Recommend(): ReactNode {
  return (
    <>
      {(yq.native === "ios" || containerBridge().isShell) && <ContactCard />}
      <MailCard />
    </>
  );
}

function MailCard(): ReactNode {
  const t = useTranslate();
  const id = useId();
  const field = useRef<HTMLInputElement>(null);
  // A kept value that is not a string is taken as an empty field.
  const [text, setText] = useUnsaved("recommend", (kept) => (typeof kept === "string" ? kept : ""));
  const [isWrong, setWrong] = useState(false);
  const [isBusy, setBusy] = useState(false);

  const refuse = () => {
    setWrong(true);
    field.current?.focus();
  };
  const submit = async (event: FormEvent<HTMLElement>) => {
    event.preventDefault();
    // Read before the first await, because React sets currentTarget just while the event is
    // handled, and the form is needed again after the request.
    const form = event.currentTarget;
    if (isBusy) return;
    // An empty field is marked and focused without a message.
    if (!text) return refuse();
    const addresses = text.split(",");
    // One address that fails stops the whole list, so nothing is sent in part. Text without a
    // comma splits into one entry and gets the single message; "a,b" gives two and gets the plural
    // one.
    if (!addresses.every((address) => emailValidation.test(address))) {
      defaultOnError(t(addresses.length === 1 ? "recommend.email.error.single" : "recommend.email.error"));
      return refuse();
    }
    // Whoever declines keeps the text in the field, and nothing is sent.
    if (!(await askWhetherAgain(addresses))) return undefined;
    setBusy(true);
    // A late answer, too, ends with an empty field, unless something else stands there by then.
    const sending = recommend(addresses, "input").then(() => setText((now) => (now === text ? "" : now)));
    try {
      await whileSaving(form, sending);
    } catch (error) {
      // Also for whoever has left the form and comes back to it.
      setText((now) => now || text);
      defaultOnError(error);
      // By now the form may belong to a page that has been left; then the message is enough, and
      // the focus stays where it is.
      if (isOnOpenPage(form)) refuse();
    }
    // Reached after failure too, since the catch above does not throw the error on.
    setBusy(false);
  };
  return (
    <form
      className="section-card"
      noValidate
      data-unsaved={text ? "kept" : undefined}
      onSubmit={(event) => void submit(event)}
    >
      <h2 className="section-title">
        <label htmlFor={id}>{t("recommend.email")}</label>
      </h2>
      <input
        ref={field}
        id={id}
        type="text"
        inputMode="email"
        autoComplete="off"
        placeholder={t("recommend.email.placeholder")}
        value={text}
        readOnly={isBusy}
        aria-invalid={isWrong}
        aria-describedby={`${id}-hint`}
        onChange={({ target }) => {
          setText(() => target.value);
          setWrong(false);
        }}
      />
      <p id={`${id}-hint`} className="form-hint">
        {t("recommend.email.hint")}
      </p>
      <div className="form-buttons">
        <button type="submit" className="positive" aria-busy={isBusy}>
          {t("recommend.email.button")}
        </button>
      </div>
    </form>
  );
}

function ContactCard(): ReactNode {
  const t = useTranslate();
  const [isBusy, setBusy] = useState(false);
  const choose = async () => {
    // Busy from choosing to the end of sending, so the button stays disabled while the address
    // book or the question is open.
    setBusy(true);
    const address = await pickAddress();
    // Without an address there is no question and no request. pickAddress turns a failing picker
    // into undefined, and a failed sending ends in its own catch, so the busy state is lifted in
    // these cases too.
    if (address && (await askWhetherAgain([address])))
      await inTime(recommend([address], "contacts")).catch(defaultOnError);
    setBusy(false);
  };
  return (
    <section className="section-card">
      <h2 className="section-title">{t("recommend.connect")}</h2>
      <button
        type="button"
        className="button recommend-connect"
        aria-busy={isBusy}
        disabled={isBusy}
        onClick={() => void choose()}
      >
        {t(yq.native ? "recommend.connect.contacts.phone" : "recommend.connect.contacts")}
      </button>
    </section>
  );
}
