// What runs belongs to something, such as an action that the user has begun, and so does all that follows
// from it: what comes after an `await` or within `.then`. The coming `AsyncContext` of the language is for
// that. Until browsers have it, `scripts/build/awaitsFollowed.js` has each `await` of the app pass here.

let current: unknown;

/** What the running code belongs to. */
export function contextGet(): unknown {
  return current;
}

/** Runs it, and whatever it leads to, as belonging to `context`. */
export function contextRun<Result>(context: unknown, work: () => Result): Result {
  const former = current;
  current = context;
  try {
    return work();
  } finally {
    current = former;
  }
}

/** For a function that others call later, such as a package: it belongs to what runs now. */
export function contextBind<Args extends unknown[], Result>(
  work: (...args: Args) => Result,
): (...args: Args) => Result {
  const context = current;
  return (...args) => contextRun(context, () => work(...args));
}

const { then } = Promise.prototype;

type Handler = ((value: unknown) => unknown) | null;

function handlerBind(handler?: Handler): Handler | undefined {
  return typeof handler === 'function' && current !== undefined ? contextBind(handler) : handler;
}

// biome-ignore lint/suspicious/noThenProperty: it is the one of all promises.
Promise.prototype.then = function (this: Promise<unknown>, onDone?: Handler, onFailed?: Handler) {
  return then.call(this, handlerBind(onDone), handlerBind(onFailed));
} as typeof then;

type Steps = Generator<unknown, unknown>;

/** Runs what was an `async` function: it yields what that awaits. */
function asyncRun(work: () => Steps): Promise<unknown> {
  return new Promise((resolve, reject) => {
    const steps = work();
    const go = (next: () => IteratorResult<unknown>) => {
      try {
        const { done, value } = next();
        if (done) resolve(value);
        else {
          Promise.resolve(value).then(
            (answer) => go(() => steps.next(answer)),
            (error) => go(() => steps.throw(error)),
          );
        }
      } catch (error) {
        reject(error);
      }
    };
    go(() => steps.next());
  });
}

Object.assign(globalThis, { asyncRun });
