// A browser that translates a page puts an element of its own in place of each text. React doesn't know:
// it would go on changing texts that nobody sees any more, such as amounts, and fail where it removes one.

/** What the browser shows in place of a text. */
const shownFor = new WeakMap<Node, Element>();
const taken = new WeakSet<Element>();

/** Puts back a text that React is about to change or move. The browser then translates it anew. */
function textReturn(text: Node): void {
  const shown = shownFor.get(text);
  if (!shown) return;
  shownFor.delete(text);
  if (shown.isConnected) shown.replaceWith(text);
}

function isUntaken(node: Node | null | undefined): node is Element {
  return node?.nodeName === 'FONT' && !taken.has(node as Element);
}

const texts = new MutationObserver((records) => {
  for (const { target } of records) textReturn(target);
});

let isGuarded = false;

/** React asks the page for texts in their places, where they may no longer be. */
function movesGuard(): void {
  if (isGuarded) return;
  isGuarded = true;
  for (const name of ['appendChild', 'insertBefore', 'removeChild'] as const) {
    const move: (...nodes: never[]) => unknown = Node.prototype[name];
    Object.assign(Node.prototype, {
      [name](this: Node, ...nodes: never[]) {
        for (const node of nodes) textReturn(node);
        return move.apply(this, nodes);
      },
    });
  }
}

function translatedNote(records: MutationRecord[]): void {
  for (const { addedNodes, nextSibling, previousSibling, removedNodes } of records) {
    const text = removedNodes[0];
    if (text?.nodeType !== Node.TEXT_NODE) continue;
    // One that was only moved is where React looks for it.
    if (text.isConnected && text.parentNode?.nodeName !== 'FONT') continue;
    const shown = [addedNodes[0], previousSibling, nextSibling].find(isUntaken);
    if (!shown) continue;
    taken.add(shown);
    shownFor.set(text, shown);
    texts.observe(text, { characterData: true });
    movesGuard();
  }
}

/** Has React's texts go on changing in a page that the browser translates. */
export function pageTranslationFollow(): void {
  new MutationObserver(translatedNote).observe(document.body, { childList: true, subtree: true });
}
