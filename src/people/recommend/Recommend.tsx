import { type FormEvent, type ReactNode, useId, useRef, useState } from "react";
import { containerBridge } from "../../core/adapters/containerBridge";
import { useTranslate } from "../../core/adapters/i18n";
import { api } from "../../core/api/api";
import { inTime } from "../../core/api/inTime";
import { i18n } from "../../core/i18n/i18n";
import { ActivityTracker } from "../../core/reporting/ActivityTracker";
import { yq } from "../../core/yq";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { Growl } from "../../ui-kit/growl/Growl";
import { emailValidation } from "../../ui-kit/links/UrlPatterns";
import { useUnsaved } from "../useUnsaved";
import { pickAddress } from "./pickAddress";

export function Recommend(): ReactNode {
  return (
    <>
      {(yq.native === "ios" || containerBridge().isShell) && <ContactCard />}
      <MailCard />
    </>
  );
}

/** Answers whether the addresses were taken. */
async function recommend(addresses: string[], source: "input" | "contacts"): Promise<boolean> {
  const quantity = source === "input" ? addresses.length : "1";
  ActivityTracker.trackActivity("RECOMMEND", { quantity, source });
  try {
    await inTime(api.recommend(addresses));
  } catch (error) {
    defaultOnError(error);
    return false;
  }
  const key = addresses.length === 1 ? "recommend.email.done.single" : "recommend.email.done";
  new Growl(i18n.get(key, addresses.length), { type: "success" });
  return true;
}

function MailCard(): ReactNode {
  const t = useTranslate();
  const id = useId();
  const field = useRef<HTMLInputElement>(null);
  const [text, setText] = useUnsaved("recommend", (kept) => (typeof kept === "string" ? kept : ""));
  const [isWrong, setWrong] = useState(false);
  const [isBusy, setBusy] = useState(false);

  const refuse = () => {
    setWrong(true);
    field.current?.focus();
  };
  const submit = async (event: FormEvent) => {
    event.preventDefault();
    if (isBusy) return;
    if (!text) return refuse();
    const addresses = text.split(",");
    if (!addresses.every((address) => emailValidation.test(address))) {
      defaultOnError(t(addresses.length === 1 ? "recommend.email.error.single" : "recommend.email.error"));
      return refuse();
    }
    setBusy(true);
    if (await recommend(addresses, "input")) setText("");
    else refuse();
    setBusy(false);
  };
  return (
    <form
      className="section-card"
      noValidate
      data-unsaved={text ? true : undefined}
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
          setText(target.value);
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
    setBusy(true);
    const address = await pickAddress();
    if (address) await recommend([address], "contacts");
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
