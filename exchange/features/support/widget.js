// Stands in for the support service's Web Widget: it makes the same global, and refuses what that one
// doesn't know.
(() => {
  // The settings come from the address of the script's own tag, so the page must load it with the
  // id `ze-snippet` and a `key` in the query.
  const { searchParams } = new URL(document.querySelector('#ze-snippet').src);
  const channelKey = searchParams.get('key');
  const deviceKey = `support-widget/${channelKey}`;
  const listeners = [];
  const frame = document.createElement('iframe');
  frame.hidden = true;
  frame.title = 'Messaging window';
  frame.style.cssText =
    innerWidth < 600
      ? 'position:fixed;inset:0;width:100%;height:100%;border:0'
      : 'position:fixed;right:24px;bottom:24px;width:380px;height:min(640px,90%);border:0;border-radius:16px';

  const COLOURS = `action background businessMessage error message notify onAction onBackground
    onBusinessMessage onError onMessage onNotify onPrimary onSecondaryAction primary`.split(/\s+/);
  const LOCALES = ['en', 'uk', 'zh-cn'];
  const isText = (value) => typeof value === 'string';
  const demand = (isSound, what) => {
    if (!isSound) throw new Error(`The Web Widget refuses ${what}`);
  };

  function deviceGet() {
    const known = localStorage.getItem(deviceKey);
    // Four random 32-bit numbers joined by dashes. Storing them lets a visitor find the same
    // conversations after a reload, since the desk knows visitors by this id.
    const deviceId = known ?? crypto.getRandomValues(new Uint32Array(4)).join('-');
    localStorage.setItem(deviceKey, deviceId);
    return { channelKey, deviceId };
  }

  // Commands wait for the widget's own page, and run one after another.
  let last = new Promise((resolve) => {
    // The queue below starts only after this load, so commands given earlier wait until the chat
    // has its phone.
    frame.onload = () => resolve(frame.contentWindow.chat?.start(deviceGet()));
  });
  // A command that returns a promise holds up the next one. The catch turns a failure into a
  // warning; without it one rejected command would stop those after it. `chat` is read when the
  // command runs, not when it is queued.
  const later = (command) => {
    last = last.then(() => command(frame.contentWindow.chat)).catch(console.warn);
  };

  // The set commands change this at once, while `newConversation` reads it when its turn comes.
  const metadata = { fields: {}, tags: [] };
  const open = () => {
    frame.hidden = false;
    frame.focus();
  };

  const commands = {
    messenger: {
      open() {
        open();
        later((chat) => chat.open());
      },
      close() {
        // Closing twice would otherwise call the listeners twice.
        if (frame.hidden) return;
        frame.hidden = true;
        later((chat) => chat?.close());
        for (const listener of listeners) listener();
      },
      loginUser(ask, answer = () => {}) {
        // A failed log-in goes to `answer` and so counts as handled; later commands still run, as
        // a visitor's if nobody was signed in.
        later((chat) =>
          chat.logIn(ask).then(
            () => answer(null),
            ({ message }) => answer({ type: 'error', reason: 'invalidJwt', message }),
          ),
        );
      },
      logoutUser: () => later((chat) => chat.logOut()),
      resetWidget(answer = () => {}) {
        later(() => {
          localStorage.removeItem(deviceKey);
          answer();
        });
      },
      newConversation: () => later((chat) => chat.show({ metadata })),
    },
    'messenger:set': {
      locale(locale) {
        demand(LOCALES.includes(locale), `the locale ${locale}`);
        later((chat) => chat.locale(locale));
      },
      customization({ theme }) {
        // Wants six lowercase digits: "#ffaa00" passes, "#FFAA00" and "#fa0" don't. The check runs
        // before queueing, so the error reaches the caller directly.
        const isSound = ([use, colour]) => COLOURS.includes(use) && /^#[0-9a-f]{6}$/.test(colour);
        demand(Object.entries(theme).every(isSound), 'these colours');
        later((chat) => chat.colours(theme));
      },
      conversationFields(fields) {
        demand(
          fields.every(({ id, value }) => id && isText(id) && isText(value)),
          'these fields',
        );
        // The list becomes an object by id, so of two fields with one id the later wins.
        metadata.fields = Object.fromEntries(fields.map(({ id, value }) => [id, value]));
      },
      conversationTags(tags) {
        demand(tags.every(isText), 'these tags');
        metadata.tags = tags;
      },
    },
    'messenger:on': { close: (listener) => listeners.push(listener) },
    'messenger:ui': {
      navigation({ options, screen }) {
        demand(screen === 'Conversation' && isText(options.conversationId), 'this place');
        later((chat) => chat.show({ id: options.conversationId }));
      },
    },
    'messenger:open': {
      voice(line) {
        demand(isText(line) && line, 'this line');
        open();
        // The encoding matters for numbers such as "+44…": a bare plus in a query is read as a
        // space.
        frame.src = `/provider/support/call?line=${encodeURIComponent(line)}`;
      },
    },
  };

  globalThis.zE = (topic, name, ...rest) => {
    // An unknown topic or name gives undefined here, and `demand` then throws with both in its
    // message.
    const command = commands[topic]?.[name];
    demand(command, `${topic} ${name}`);
    command(...rest);
  };
  // The address is set before the frame joins the page, so the first load is the chat's and not
  // that of an empty frame, which would start the queue without a `chat`.
  frame.src = '/provider/support/chat';
  document.body.append(frame);
})();
