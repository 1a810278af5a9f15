import type { PackageInfo, UpdateState } from './updateState';

/** What pages ask of the worker: argument and answer of each call. */
export type WorkerCalls = {
  state: [undefined, UpdateState];
  /** Fetches a package and checks it. */
  download: [PackageInfo & { url: string }, undefined];
  install: [PackageInfo | null, UpdateState];
  confirm: [undefined, UpdateState];
  clear: [undefined, UpdateState];
  /** Asks the server anew what its pages may do, which may have been mended without a release. */
  headers: [undefined, undefined];
  /** Puts a waiting worker, which is a new build of the app, in the place of the active one. */
  takeOver: [undefined, undefined];
};

export type WorkerCall = {
  [Name in keyof WorkerCalls]: { name: Name; argument: WorkerCalls[Name][0] };
}[keyof WorkerCalls];

export type WorkerAnswer = { result: unknown } | { error: string };
