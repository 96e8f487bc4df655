// A small chat, mounted by the app as a front end of its own. It calls its server through the app's request builder.
(() => {
  const texts = {
    en: {
      search: "Find a colleague",
      empty: "Choose a colleague and say hello.",
      write: "Write a message",
      send: "Send",
      back: "Back",
      title: "Chat",
      menu: "Menu",
      waiting: "No connection. Your message is sent as soon as there is one.",
    },
    de: {
      search: "Jemanden finden",
      empty: "Wählen Sie jemanden aus und sagen Sie Hallo.",
      write: "Nachricht schreiben",
      send: "Senden",
      back: "Zurück",
      title: "Chat",
      menu: "Menü",
      waiting: "Keine Verbindung. Ihre Nachricht wird gesendet, sobald es wieder eine gibt.",
    },
  };
  const styles = `
    .demo-chat { display: grid; grid-template-columns: minmax(220px, 320px) 1fr; height: 100%; min-height: 420px; background: #fff; color: #222; font-size: 15px; line-height: 1.4; }
    .demo-chat * { box-sizing: border-box; }
    .demo-chat .people { border-right: 1px solid #e4e4e4; overflow: auto; padding: 12px; }
    .demo-chat input { width: 100%; padding: 10px 12px; border: 1px solid #bbb; border-radius: 20px; font: inherit; }
    .demo-chat .person { display: flex; gap: 12px; align-items: center; width: 100%; padding: 10px 8px; margin-top: 4px; border: 0; border-radius: 8px; background: none; font: inherit; color: inherit; text-align: start; cursor: pointer; }
    .demo-chat .person:hover, .demo-chat .person[aria-current="true"] { background: #f1f4f3; }
    .demo-chat .person img { width: 40px; height: 40px; border-radius: 50%; }
    .demo-chat .person span { min-width: 0; overflow: hidden; text-overflow: ellipsis; white-space: nowrap; }
    .demo-chat .person small { display: block; color: #666; overflow: hidden; text-overflow: ellipsis; }
    .demo-chat .unread { font-weight: 600; }
    .demo-chat .conversation { display: flex; flex-direction: column; min-height: 0; }
    .demo-chat .messages { flex: 1; overflow: auto; padding: 20px; display: flex; flex-direction: column; gap: 8px; }
    .demo-chat .message:first-child { margin-top: auto; }
    .demo-chat .message { max-width: 75%; padding: 8px 14px; border-radius: 16px; background: #f1f4f3; align-self: flex-start; white-space: pre-wrap; overflow-wrap: anywhere; }
    .demo-chat .message.mine { align-self: flex-end; background: #1b5e4b; color: #fff; }
    .demo-chat form { display: flex; gap: 8px; padding: 12px 20px; border-top: 1px solid #e4e4e4; }
    .demo-chat form button, .demo-chat .back { border: 0; border-radius: 20px; padding: 10px 18px; background: #1b5e4b; color: #fff; font: inherit; cursor: pointer; }
    .demo-chat header { display: flex; align-items: center; gap: 12px; padding: 14px 20px; border-bottom: 1px solid #e4e4e4; }
    .demo-chat h2 { margin: 0; font-size: 17px; font-weight: 600; }
    .demo-chat .back { display: none; background: #f1f4f3; color: #222; }
    .demo-chat .waiting { margin: 0; padding: 8px 20px 0; font-size: 13px; color: #8f4f00; }
    .demo-chat .waiting:empty { display: none; }
    .demo-chat .top { display: none; }
    .demo-chat .top button { position: relative; width: 44px; height: 44px; border: 0; background: none; font-size: 22px; color: inherit; }
    .demo-chat .top button[data-unread="true"]::after { content: ""; position: absolute; top: 8px; right: 8px; width: 9px; height: 9px; border-radius: 50%; background: #d92c2c; }
    .demo-chat .empty { margin: auto; color: #666; padding: 24px; text-align: center; }
    @media (max-width: 700px) {
      .demo-chat .top { display: flex; align-items: center; justify-content: space-between; margin: -12px -12px 12px; padding: 0 4px 0 16px; min-height: 56px; border: 0; background: #1b5e4b; color: #fff; }
      .demo-chat { grid-template-columns: 1fr; }
      .demo-chat .people { border: 0; }
      .demo-chat[data-open="true"] .people, .demo-chat[data-open="false"] .conversation { display: none; }
      .demo-chat .conversation > header { gap: 0; min-height: 56px; padding: 0 16px 0 0; border: 0; background: #1b5e4b; color: #fff; }
      .demo-chat .back { display: block; width: 48px; height: 48px; padding: 0; background: none; color: inherit; font-size: 22px; text-align: center; }
    }`;

  const make = (tag, properties = {}, children = []) => {
    const element = Object.assign(document.createElement(tag), properties);
    element.append(...children);
    return element;
  };

  const draftKey = (partner) => `demo-chat.draft.${partner}`;

  // The builder returns the address together with the options for fetch, which are taken apart
  // here. fetch does not reject on a status such as 500, so the check throws; `send` needs that to
  // keep a message the server did not take.
  const call = async (backendUrl, method, endpoint, more) => {
    const builder = window.adapters.quillmereApiRequestBuilder.get();
    const { url, ...request } = builder.buildRequest({ method, baseUrl: backendUrl, endpoint, ...more });
    const response = await fetch(url, request);
    if (!response.ok) throw new Error(`Chat answered ${response.status}`);
    return response.json();
  };

  // One mounted chat. `partner` holds the id of the open conversation, `shown` the messages last
  // drawn, and the text in `waiting` doubles as the sign that a message must be sent again. New
  // messages from the colleague arrive by polling.
  class Chat {
    constructor(element, props) {
      this.props = props;
      // A locale starting with "de", such as "de-AT", gives German; everything else, also a
      // missing locale, gives English.
      this.text = texts[props.locale?.startsWith("de") ? "de" : "en"];
      const search = make("input", { type: "search", placeholder: this.text.search });
      search.setAttribute("aria-label", this.text.search);
      search.addEventListener("input", () => this.loadPeople());
      this.search = search;
      this.people = make("div");
      this.conversation = make("section", { className: "conversation" });
      const menu = make("button", { type: "button", textContent: "☰", ariaLabel: this.text.menu });
      menu.addEventListener("click", () => this.props.onOpenSidebar());
      this.menu = menu;
      const top = make("header", { className: "top" }, [make("h2", { textContent: this.text.title }), menu]);
      const list = make("nav", { className: "people" }, [top, search, this.people]);
      this.root = make("div", { className: "demo-chat" }, [
        make("style", { textContent: styles }),
        list,
        this.conversation,
      ]);
      element.replaceChildren(this.root);
      // From here on the elements must exist: `update` writes to the menu button, `open` to the
      // root, the list and the conversation.
      this.update(props);
      this.open(props.defaultConversation?.id);
      this.timer = setInterval(() => this.refresh(), 3000);
    }

    /**
     * Later calls of `startChat` end here. The handlers read `this.props` when they run, so they
     * use the new callbacks, but the texts keep the language of the mount.
     */
    update(props) {
      this.props = props;
      this.menu.dataset.unread = String(props.sidebarHasUnreads);
    }

    call(method, endpoint, more) {
      return call(this.props.backendUrl, method, `/conversations${endpoint}`, more);
    }

    /**
     * Runs every three seconds. While the waiting line has text, the last attempt failed and the
     * field is sent again; otherwise the open conversation is fetched.
     */
    refresh() {
      void this.loadPeople();
      if (!this.partner) return;
      if (this.waiting?.textContent) void this.send();
      else void this.loadMessages();
    }

    /** What was typed stays, also over a reload, until the server has it. */
    async send() {
      // Taken before the request, so that an answer arriving after a change of conversation still
      // clears the draft and field it belongs to.
      const { partner, input, waiting } = this;
      // The timer and the form can both call this; the flag keeps a second request from posting
      // the same text while the first is under way.
      if (this.isSending || !input.value.trim()) return;
      this.isSending = true;
      const text = input.value;
      try {
        await this.call("POST", `/${partner}`, { body: { text } });
        sessionStorage.removeItem(draftKey(partner));
        // Someone may type on during the request: if "Hello" was sent and the field now says
        // "Hello there", it is left alone.
        if (input.value === text) input.value = "";
        waiting.textContent = "";
        void this.loadMessages();
      } catch (error) {
        waiting.textContent = this.text.waiting;
        this.props.onError?.(error);
      } finally {
        this.isSending = false;
      }
    }

    async loadPeople() {
      const query = this.search.value.trim();
      const answer = await this.call("GET", "", { queryParams: { query } }).catch((error) =>
        this.props.onError?.(error),
      );
      // An answer to an earlier search is dropped: one for "an" that arrives when the field says
      // "anna" would show the wrong people.
      if (!answer || query !== this.search.value.trim()) return;
      this.people.replaceChildren(
        ...answer.data.map(({ id, user, last, unread }) => {
          const name = make(
            "span",
            {
              className: unread ? "unread" : "",
              textContent: `${user.firstName ?? ""} ${user.lastName ?? ""}`,
            },
            [],
          );
          name.append(make("small", { textContent: last?.text ?? user.position ?? "" }));
          const picture = make("img", { src: user.avatar?.thumb?.url ?? "", alt: "" });
          const person = make(
            "button",
            { type: "button", className: "person", onclick: () => this.open(id) },
            [picture, name],
          );
          // Marks the open conversation for screen readers and, through the styles, for the eye.
          person.setAttribute("aria-current", String(id === this.partner));
          return person;
        }),
      );
    }

    /**
     * Without an id this shows the list with a hint, which is how the back button uses it.
     * Forgetting `shown` lets the first answer be drawn even if its messages equal those of the
     * conversation before, such as two empty ones.
     */
    open(id) {
      this.partner = id;
      this.shown = undefined;
      // On narrow screens the styles show either the list or the conversation by this value; on
      // wide ones both stay visible.
      this.root.dataset.open = String(Boolean(id));
      void this.loadPeople();
      if (!id) {
        this.conversation.replaceChildren(make("p", { className: "empty", textContent: this.text.empty }));
        return;
      }
      this.props.onChatChange?.(id);
      this.messages = make("div", { className: "messages", ariaLive: "polite" });
      const input = make("input", {
        placeholder: this.text.write,
        value: sessionStorage.getItem(draftKey(id)) ?? "",
      });
      input.setAttribute("aria-label", this.text.write);
      // Setting `value` from code fires no input event, so clearing the field in `send` does not
      // write a draft.
      input.addEventListener("input", () => sessionStorage.setItem(draftKey(id), input.value));
      this.input = input;
      // A fresh, empty line for each conversation, so a failure in one does not make `refresh`
      // send the draft of another.
      this.waiting = make("p", { className: "waiting", role: "status" });
      const form = make("form", {}, [input, make("button", { textContent: this.text.send })]);
      form.addEventListener("submit", (event) => {
        event.preventDefault();
        void this.send();
      });
      const back = make("button", {
        type: "button",
        className: "back",
        textContent: "←",
        ariaLabel: this.text.back,
        onclick: () => this.open(),
      });
      this.name = make("h2");
      this.conversation.replaceChildren(
        make("header", {}, [back, this.name]),
        this.messages,
        this.waiting,
        form,
      );
      void this.loadMessages();
    }

    async loadMessages() {
      const id = this.partner;
      // A failure is passed over in silence; the timer asks again.
      const answer = await this.call("GET", `/${id}`).catch(() => undefined);
      if (!answer) return;
      const { messages, user } = answer;
      const shown = JSON.stringify(messages);
      // The answer may belong to a conversation left meanwhile. Drawing unchanged messages again
      // would throw a reader who has scrolled up back to the end every three seconds.
      if (id !== this.partner || shown === this.shown) return;
      this.shown = shown;
      this.name.textContent = `${user.firstName ?? ""} ${user.lastName ?? ""}`;
      // The id of a conversation is also the sender id of the colleague, so a message from anyone
      // else counts as one's own.
      this.messages.replaceChildren(
        ...messages.map(({ from, text }) =>
          make("div", { className: `message${from === id ? "" : " mine"}`, textContent: text }),
        ),
      );
      this.messages.scrollTop = this.messages.scrollHeight;
    }

    end() {
      // A timer left running would go on asking the server for a chat no longer on the page.
      clearInterval(this.timer);
      this.root.remove();
    }
  }

  // Finds the chat already running in an element, so a repeated call updates it and keeps what is
  // open and typed.
  const mounted = new WeakMap();

  /** Called once to mount, and again with the same element whenever a property changes. */
  window.startChat = (element, props) => {
    const running = mounted.get(element);
    if (running) running.update(props);
    else mounted.set(element, new Chat(element, props));
    // Ends whatever chat the element holds at that time; a second call finds none and does
    // nothing, and a later `startChat` mounts a new one.
    return () => {
      mounted.get(element)?.end();
      mounted.delete(element);
    };
  };
})();
