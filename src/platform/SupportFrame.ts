// The support service's widget, on a page of the app that covers all others and may load what the widget
// needs. Each widget knows one channel.
import { backButtonListen } from './backButton';
import { ChunkMissingError } from './ChunkMissingError';
import { focusFollow } from './focus';
import { scriptRun } from './scriptRun';

/** A command of the service's Web Widget. */
type Command = [topic: string, ...rest: unknown[]];

export type SupportFrameConfig = {
  /** The address of the widget's script. */
  script: string;
  channelKey: string;
  /** What a screen reader calls the page. */
  title: string;
  colorScheme: 'dark' | 'light';
};

const LOADING_MOST = 15_000;

// Out of sight it keeps its size, by which the widget chooses its form. Some browsers go on giving a frame
// that is only hidden the touches of what lies beneath, so it waits beside the screen.
const SHOWN = { transform: 'none', visibility: 'visible' };
const HIDDEN = { transform: 'translateX(-200%)', visibility: 'hidden' };

export class SupportFrame {
  /** Fails when the widget's script is blocked or doesn't come. */
  readonly loaded: Promise<void>;
  private readonly element = document.createElement('iframe');
  private showingEnd?: () => void;

  constructor(config: SupportFrameConfig) {
    const { element } = this;
    element.dataset.testid = 'SupportChat';
    element.style.cssText = `position:fixed;inset:0;z-index:9999;width:100%;height:100%;border:0;color-scheme:${config.colorScheme}`;
    Object.assign(element, { src: '/support.html', title: config.title });
    this.appear(false);
    this.loaded = this.load(config);
    document.body.append(element);
  }

  get isShown(): boolean {
    return this.showingEnd !== undefined;
  }

  tell(...command: Command): void {
    Reflect.get(this.element.contentWindow!, 'zE')(...command);
  }

  /** Shows what the command opens. Fails when nothing comes: a part of the widget may be blocked. */
  async open(...command: Command): Promise<void> {
    this.show();
    try {
      this.tell(...command);
      const page = this.element.contentDocument!;
      // The widget draws itself in frames of its own. One without a size may only load its scripts.
      const isDrawn = () =>
        Array.from(page.querySelectorAll('iframe')).some((it) => it.offsetWidth);
      await until(() => !this.isShown || isDrawn());
      page.documentElement.classList.add('isDrawn');
    } catch (error) {
      this.hide();
      throw error;
    }
  }

  show(): void {
    if (this.isShown) return;
    const { element } = this;
    const covered = [...document.body.children].filter(
      (each) => each !== element && !each.hasAttribute('inert'),
    );
    const backEnd = backButtonListen(
      () => {
        this.close();
        return true;
      },
      { isOverlay: true },
    );
    for (const each of covered) each.setAttribute('inert', '');
    this.showingEnd = () => {
      backEnd();
      for (const each of covered) each.removeAttribute('inert');
    };
    this.appear(true);
    element.focus();
  }

  close(): void {
    this.tell('messenger', 'close');
    this.hide();
  }

  remove(): void {
    this.hide();
    this.element.remove();
  }

  private hide(): void {
    if (!this.showingEnd) return;
    this.showingEnd();
    this.showingEnd = undefined;
    this.appear(false);
    focusFollow();
  }

  private appear(isShown: boolean): void {
    Object.assign(this.element.style, isShown ? SHOWN : HIDDEN);
    // Some browsers leave the focus in a hidden frame for a while, and then drop it.
    this.element.toggleAttribute('inert', !isShown);
  }

  private async load({ channelKey, script }: SupportFrameConfig): Promise<void> {
    const { element } = this;
    await until(() => element.contentDocument?.querySelector('title + style'));
    const page = element.contentDocument!;
    // By this name the script finds its own address, and in that the key.
    const address = `${script}?key=${encodeURIComponent(channelKey)}`;
    const isRun = await scriptRun(address, LOADING_MOST, { page, id: 'ze-snippet' });
    if (!isRun) throw new ChunkMissingError(`${script} is blocked`);
    this.tell('messenger:on', 'close', () => this.hide());
    // On wide screens the widget leaves room around it.
    page.addEventListener('click', () => this.close());
    page.addEventListener('keydown', ({ key }) => {
      if (key === 'Escape') this.close();
    });
  }
}

async function until(isSo: () => unknown): Promise<void> {
  const begun = performance.now();
  while (!isSo()) {
    if (performance.now() - begun > LOADING_MOST) {
      throw new ChunkMissingError('The support widget doesn’t come');
    }
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
}
