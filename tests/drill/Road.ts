import type { Locator, Page } from 'playwright-core';
import { MINUTE } from '../../exchange/engine/clock';
import type { Balances } from '../../exchange/engine/seeding';
import type { BrokenLine } from '../journeys/brokenLine';
import type { Session } from '../journeys/session';

/** Somebody on a road, signed in to an account of their own. */
export type Walker = { email: string; line: BrokenLine; page: Page; session: Session };

export type Step = {
  /**
   * The button that is drilled: its test identifier after those of what it lies in, such as
   * "ConvertConfirmModal Confirm". A star stands for anything.
   */
  press: string;
  /** What comes first, such as choices that nobody would mind making twice. */
  before?: (walker: Walker) => Promise<unknown>;
  /** The fields that are then filled in. */
  type?: Record<string, string>;
  /** What follows the press, such as time until the money comes. */
  after?: (walker: Walker) => Promise<unknown>;
  /** It also sends a request that only makes sure, such as to end what ends by itself at some exchanges. */
  makesSure?: boolean;
};

/** A way on which money or rights move. */
export type Road = {
  /** Where it begins. A function prepares the place first. */
  start: string | ((walker: Walker) => Promise<string>);
  balances?: Balances;
  hasTotp?: boolean;
  /** A text is a step that only presses. */
  steps: (string | Step)[];
};

/** What each file in `roads/` exports as `roads`. */
export type Roads = Record<string, Road>;

export function shown(page: Page, path: string): Locator {
  const ids = path
    .split(' ')
    .map((id) => (id.includes('*') ? new RegExp(`^${id.replaceAll('*', '.*')}$`) : id));
  const [first, ...inner] = ids;
  return (
    inner
      .reduce((outer, id) => outer.getByTestId(id), page.getByTestId(first!))
      // The pages beside the one in sight are drawn, too.
      .and(page.locator(':not([inert], [inert] *)'))
      .filter({ visible: true })
      .last()
  );
}

/** Presses these once, one after the other. */
export function pressed(...paths: string[]): NonNullable<Step['before']> {
  return async ({ page }) => {
    for (const path of paths) await shown(page, path).click();
  };
}

/** Fills in what the sheet in front asks for: the code from the e-mail, the authenticator's, or both. */
export async function codes({ email, page, session }: Walker): Promise<void> {
  const fields = page.getByRole('dialog').last().getByRole('textbox');
  await fields.first().waitFor();
  // Each of the authenticator's codes is good once.
  await session.control('clock', { advance: MINUTE });
  const mailed = (await session.control('mail', { email }))?.code;
  const shownByApp = (await session.control('totp', { email })).code;
  const given = (await page.getByTestId('TotpModal').count()) ? [shownByApp] : [mailed, shownByApp];
  for (const [index, field] of (await fields.all()).entries()) await field.fill(given[index]!);
}
