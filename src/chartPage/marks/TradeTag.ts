import { element, styleSet, textSet } from './element';

/** What a line says of its order or position. */
export type TradeTagContent = {
  text: string;
  quantity: string;
  backgroundColor: string;
  borderColor: string;
  textColor: string;
  quantityText: string;
  quantityBackground: string;
  onClose: (() => void) | null;
  closeName: string;
};

/**
 * The box at the start of an order's or a position's line. It stays the same while its content
 * changes: a profit moves every second, and a press on a button that was replaced meanwhile is lost.
 */
export class TradeTag {
  readonly node: HTMLElement;
  private readonly text: HTMLElement;
  private readonly quantity: HTMLElement;
  private readonly close: HTMLButtonElement;
  private onClose: (() => void) | null = null;

  constructor(parent: HTMLElement) {
    this.node = element(parent, 'div', 'tag');
    this.text = element(this.node, 'span', 'text');
    this.quantity = element(this.node, 'span', 'quantity');
    this.close = element(this.node, 'button', 'close');
    this.close.addEventListener('click', () => this.onClose?.());
  }

  show({ closeName, onClose, quantity, ...content }: TradeTagContent): void {
    const text = content.text.trim();
    styleSet(this.node, {
      '--border': content.borderColor,
      '--fill': content.backgroundColor,
      '--text': content.textColor,
      '--quantity': content.quantityBackground,
      '--quantity-text': content.quantityText,
    });
    textSet(this.text, text);
    textSet(this.quantity, quantity);
    this.quantity.hidden = !quantity;
    this.onClose = onClose;
    this.close.hidden = !onClose;
    this.close.ariaLabel = `${closeName}: ${text} ${quantity}`;
  }
}
