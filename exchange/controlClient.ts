import type { Account } from './engine/accounts';

/** Reading `account` gives the one that the body's `email` names, or else the demo account. */
export type Whose = { readonly account: Account };

/** Control calls by name. What one returns is the JSON of its answer. */
export type ControlCalls = Record<string, (body: never, whose: Whose) => unknown>;

/**
 * Every control call. A product adds its own:
 *
 *     declare module '../controlClient' {
 *       interface Controls extends ReturnType<typeof whitelistControls> {}
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: the products fill it
export interface Controls {}

type Body<Call> = (Call extends (body: infer Fields, whose: Whose) => unknown ? Fields : never) & {
  email?: string;
};

type Answer<Call> = Call extends (...given: never) => infer Result ? Awaited<Result> : never;

/** Makes a control call; fails when the exchange refuses it. */
export type Control = <Name extends keyof Controls>(
  name: Name,
  ...body: object extends Body<Controls[Name]>
    ? [body?: Body<Controls[Name]>]
    : [body: Body<Controls[Name]>]
) => Promise<Answer<Controls[Name]>>;

export function controlMake(url: string): Control {
  return async (name, ...[body]) => {
    const answer = await fetch(`${url}/__control/${name}`, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify(body ?? {}),
    });
    if (!answer.ok) throw new Error(`The control call ${name} failed: ${await answer.text()}`);
    return answer.json();
  };
}
