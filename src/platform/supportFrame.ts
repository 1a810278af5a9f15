// The support service's page in a frame that covers the app. The two sides speak in JSON texts:
// nothing travels in the address, and only that frame at that origin is heard.
import { backButtonListen } from './backButton';
import { focusFollow } from './focus';
import { frameMessageListen, frameMessageParse } from './webViewFrame';

const ANSWER_TIME_MAX = 15_000;
/** The page's first message answers its own loading. */
const LOADING_ID = 0;

/**
 * An answer without `error` means success. Its `id` repeats that of the question.
 */
type FromPage =
  { type: 'answer'; id: number; error?: string } | { type: 'tokenExpired' } | { type: 'close' };

type Options = {
  url: string;
  /** What a screen reader calls the page. */
  title: string;
  colorScheme: string;
  onTokenExpired: () => void;
};

/**
 * Loads its page hidden as soon as it is made. `show` and `hide` then keep that one frame, so the
 * page's state lasts between them; after `remove` a new instance is needed.
 */
export class SupportFrame {
  readonly loaded: Promise<void>;
  private readonly element = document.createElement('iframe');
  private readonly origin: string;
  /**
   * By question id, how to settle its promise. Entries go once settled, so a late or second answer
   * finds nothing and is dropped.
   */
  private readonly awaited = new Map<number, (error?: string) => void>();
  private readonly listeningEnd: () => void;
  private lastId = LOADING_ID;
  /**
   * Set exactly while the frame is shown, so it serves as the flag, too.
   */
  private showingEnd?: () => void;

  constructor({ url, title, colorScheme, onTokenExpired }: Options) {
    const { element } = this;
    this.origin = new URL(url).origin;
    // Without `allow-same-origin` the page would have an opaque origin, and messages would match
    // `this.origin` in neither direction.
    element.setAttribute('sandbox', 'allow-forms allow-popups allow-same-origin allow-scripts');
    element.dataset.testid = 'SupportChat';
    element.style.cssText = 'position:fixed;inset:0;z-index:9999;width:100%;height:100%;border:0';
    element.style.colorScheme = colorScheme;
    Object.assign(element, { hidden: true, src: url, title });

    this.listeningEnd = frameMessageListen(element, (text, sender) => {
      const message = sender === this.origin ? frameMessageParse<FromPage>(text) : undefined;
      if (message?.type === 'answer') this.awaited.get(message.id)?.(message.error);
      else if (message?.type === 'tokenExpired') onTokenExpired();
      else if (message?.type === 'close') this.hide();
    });
    // Awaited before the frame enters the document and begins to load, so the first message can't
    // be missed.
    this.loaded = this.answerAwait(LOADING_ID);
    document.body.append(element);
  }

  get isShown(): boolean {
    return this.showingEnd !== undefined;
  }

  /**
   * `type` is spread last, so a field of that name in `content` can't replace it.
   */
  tell(type: string, content?: object): void {
    this.element.contentWindow?.postMessage(JSON.stringify({ ...content, type }), this.origin);
  }

  /** Rejects when the page refuses, or doesn't answer. */
  ask(type: string, content?: object): Promise<void> {
    const id = ++this.lastId;
    this.tell(type, { ...content, id });
    return this.answerAwait(id);
  }

  show(): void {
    if (this.isShown) return;
    // What is inert already is left out: otherwise hiding the frame would make it usable too
    // early.
    const covered = [...document.body.children].filter(
      (each) => each !== this.element && !each.hasAttribute('inert'),
    );
    const backEnd = backButtonListen(
      () => {
        this.hide();
        return true;
      },
      { isOverlay: true },
    );
    for (const each of covered) each.setAttribute('inert', '');
    this.showingEnd = () => {
      backEnd();
      for (const each of covered) each.removeAttribute('inert');
    };
    // Must come before `focus`, as a hidden element can't take it.
    this.element.hidden = false;
    this.element.focus();
    this.tell('shown');
  }

  hide(): void {
    // The page, the back button and `remove` may each call this; a second call does nothing.
    if (!this.showingEnd) return;
    this.showingEnd();
    this.showingEnd = undefined;
    this.element.blur();
    this.element.hidden = true;
    this.tell('hidden');
    focusFollow();
  }

  /**
   * Hides first, while the page can still be told. Whatever is unanswered then rejects at once,
   * `loaded` included, instead of waiting for its timer.
   */
  remove(): void {
    this.hide();
    this.listeningEnd();
    this.element.remove();
    for (const settle of [...this.awaited.values()]) settle('The support chat was closed');
  }

  /**
   * An answer, the timer or `remove` settles it, whichever is first. `settle` may name `timer`
   * before its declaration because it runs only later; the timer passes its text on as `error`.
   */
  private answerAwait(id: number): Promise<void> {
    return new Promise((resolve, reject) => {
      const settle = (error?: string) => {
        clearTimeout(timer);
        this.awaited.delete(id);
        if (error) reject(new Error(error));
        else resolve();
      };
      const timer = setTimeout(settle, ANSWER_TIME_MAX, 'The support chat did not answer');
      this.awaited.set(id, settle);
    });
  }
}
