/** A text with elements: `children` are the words between the tags, none for `<Tag />`. */
export type RichText = (string | RichTextElement)[];
type RichTextElement = { tag: string; children: RichText | null };

const tags = /<(\/?)([A-Za-z]\w*)\s*(\/?)>/g;

/** Reads "Agree to the <Terms />" and "<Link>Read more</Link>", one inside another too. */
export function richTextParse(text: string): RichText {
  const result: RichText = [];
  const open: { tag: string; children: RichText }[] = [{ tag: '', children: result }];
  let position = 0;

  for (const match of text.matchAll(tags)) {
    const [whole, closing, tag, selfClosing] = match as unknown as [string, string, string, string];
    const { children } = open.at(-1)!;
    if (match.index > position) children.push(text.slice(position, match.index));
    position = match.index + whole.length;

    if (selfClosing) {
      children.push({ tag, children: null });
    } else if (!closing) {
      const element = { tag, children: [] };
      children.push(element);
      open.push(element);
    } else if (open.length > 1 && open.at(-1)!.tag === tag) {
      open.pop();
    }
  }
  if (position < text.length) open.at(-1)!.children.push(text.slice(position));
  return result;
}
