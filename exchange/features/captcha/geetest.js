// Stands in for Geetest's script: it makes the same global, lays its puzzle over the page, and refuses
// what that one refuses.
(() => {
  // Read while the script first runs, because document.currentScript is null in later callbacks.
  // Requests then go to the host that served the script, whatever page it's on.
  const { origin } = new URL(document.currentScript.src);
  const WIDTH = 280;
  const PIECE = 48;
  const TEXTS = {
    en: ['Drag the piece into the gap', 'Close'],
    uk: ['Перетягніть фрагмент у проміжок', 'Закрити'],
    'zh-cn': ['将滑块拖到缺口处', '关闭'],
  };

  const send = async (path, body) => {
    const answer = await fetch(`${origin}/provider/geetest/${path}`, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify(body),
    });
    // The message of a refusal becomes the error's own; for the first request it reaches the error
    // listener as msg.
    if (!answer.ok) throw new Error((await answer.json()).message);
    return answer.json();
  };

  const element = (parent, tag, style, text = '') => {
    const made = document.createElement(tag);
    Object.assign(made.style, style);
    made.textContent = text;
    parent.append(made);
    return made;
  };

  /** `onMove` hears how far the piece has been dragged, from 0 to 1. */
  const drag = (handle, onMove, onEnd) => {
    handle.onpointerdown = ({ clientX, pointerId }) => {
      // Capture keeps the moves and the release coming to the handle when the pointer slips off
      // it.
      handle.setPointerCapture(pointerId);
      let at = 0;
      handle.onpointermove = (event) => {
        // The piece can travel 280 - 48 = 232 pixels, so a drag of 116 gives 0.5. Dragging left of
        // the start gives 0, and past the end 1.
        at = Math.min(Math.max((event.clientX - clientX) / (WIDTH - PIECE), 0), 1);
        onMove(at);
      };
      handle.onpointerup = () => {
        // Without this the handle would go on following the pointer after its release.
        handle.onpointermove = null;
        onEnd(at);
      };
    };
  };

  // Asks for its gap as soon as it's made, and tells the ready listener when that arrives. After
  // that verify() can draw the puzzle; a good drop stores the answer and tells the success
  // listener.
  class Puzzle {
    listeners = {};
    answer = false;

    constructor(options) {
      this.options = options;
      const { gt, challenge } = options;
      send('puzzle', { gt, challenge }).then(
        ({ gap }) => {
          this.gap = gap;
          this.listeners.ready?.();
        },
        ({ message }) => this.listeners.error?.({ msg: message, error_code: 'error_02' }),
      );
    }

    onReady = (listener) => this.listen('ready', listener);
    onSuccess = (listener) => this.listen('success', listener);
    onClose = (listener) => this.listen('close', listener);
    onError = (listener) => this.listen('error', listener);
    listen(name, listener) {
      // One listener for each name: a second one replaces the first. Nothing is replayed to a
      // listener that comes after its event.
      this.listeners[name] = listener;
      return this;
    }

    /**
     * False until a drop has been accepted, then what the server sent back for it.
     */
    getValidate = () => this.answer;
    destroy = () => this.cover?.remove();

    verify = () => {
      // Compared with undefined, since a gap of 0 is a valid place.
      if (this.gap === undefined) throw new Error('The puzzle is not ready');
      const [title, close] = TEXTS[this.options.lang] ?? TEXTS.en;
      const color = { background: '#fff', color: '#18181b', font: '16px sans-serif' };
      this.cover = element(document.body, 'div', {
        alignItems: 'center',
        background: 'rgba(0, 0, 0, 0.5)',
        display: 'flex',
        inset: '0',
        justifyContent: 'center',
        position: 'fixed',
        zIndex: '2147483647',
      });
      this.cover.dataset.testid = 'GeetestPuzzle';
      const card = element(this.cover, 'div', { ...color, borderRadius: '16px', padding: '20px' });
      element(card, 'p', { margin: '0 0 16px', textAlign: 'center' }, title);
      const track = {
        borderRadius: '8px',
        height: '96px',
        position: 'relative',
        width: `${WIDTH}px`,
      };
      const strip = element(card, 'div', { ...track, background: '#bfdbfe' });
      const square = {
        borderRadius: '8px',
        height: '48px',
        position: 'absolute',
        width: `${PIECE}px`,
      };
      // Turns a share of the travel into pixels, so 0.5 becomes 116px. Gap, piece and handle all
      // use it, which is why the same share lines them up.
      const left = (at) => `${at * (WIDTH - PIECE)}px`;
      const gapStyle = { background: '#fff', left: left(this.gap), top: '24px' };
      element(strip, 'div', { ...square, ...gapStyle }).dataset.testid = 'GeetestGap';
      const piece = element(strip, 'div', {
        ...square,
        background: '#2563eb',
        left: '0',
        top: '24px',
      });
      const rail = { ...track, background: '#e4e4e7', height: '48px', margin: '16px 0' };
      const handle = element(element(card, 'div', rail), 'div', {
        ...square,
        ...color,
        background: '#18181b',
        left: '0',
        touchAction: 'none',
      });
      handle.dataset.testid = 'GeetestHandle';
      const move = (at) => {
        piece.style.left = left(at);
        handle.style.left = left(at);
      };
      // After a refused drop the piece and the handle go back to the start, and the puzzle stays
      // open for another try.
      drag(handle, move, (at) => this.solve(at).catch(() => move(0)));
      element(card, 'button', { ...color, border: '0', width: '100%' }, close).onclick = () => {
        this.destroy();
        this.listeners.close?.();
      };
    };

    async solve(position) {
      // Stored before the success listener runs, so that getValidate() already has the answer
      // there.
      this.answer = await send('solve', { challenge: this.options.challenge, position });
      this.destroy();
      this.listeners.success?.();
    }
  }

  globalThis.initGeetest = (options, callback) => {
    const { gt, challenge, offline, product } = options;
    if (typeof gt !== 'string' || typeof challenge !== 'string')
      throw new Error('Wrong parameters');
    if (offline !== false || product !== 'bind') throw new Error('Only served online, and bound');
    // The callback runs after initGeetest has returned. It gets the puzzle in the same task that
    // makes it, so listeners added there are in place before the gap can arrive.
    setTimeout(() => callback(new Puzzle(options)));
  };
})();
