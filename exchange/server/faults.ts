import { setTimeout as wait } from 'node:timers/promises';

/** What a test wants the next matching requests to meet. */
export type Fault = {
  /** Path of the endpoint, or method on the trade socket. A final "*" stands for any rest. */
  path: string;
  /** HTTP method; any when absent. */
  method?: string;
  /** How many requests it meets; 0 means every one until a reset. */
  times: number;
  /** How many matching requests go through before. */
  after?: number;
  /** Milliseconds before the answer. */
  delay?: number;
  /** Answers with this instead; without a status the request goes on as usual. */
  status?: number;
  body?: unknown;
  headers?: Record<string, string>;
  /** On the trade socket: the error to answer with. */
  error?: { code: number; message: string };
  /** Never answers. */
  isSilent?: boolean;
};

function pathMatches(pattern: string, path: string): boolean {
  return pattern.endsWith('*') ? path.startsWith(pattern.slice(0, -1)) : path === pattern;
}

export class Faults {
  private faults: Fault[] = [];

  add(fault: Fault): void {
    this.faults.push(fault);
  }

  clear(): void {
    this.faults = [];
  }

  /** The fault that a request meets, once its delay is over. */
  async take(path: string, method?: string): Promise<Fault | undefined> {
    const fault = this.faults.find(
      (each) => pathMatches(each.path, path) && (!each.method || each.method === method),
    );
    if (fault?.after) {
      fault.after -= 1;
      return undefined;
    }
    if (fault && fault.times > 0) {
      fault.times -= 1;
      if (fault.times === 0) this.faults.splice(this.faults.indexOf(fault), 1);
    }
    if (fault?.delay) await wait(fault.delay);
    return fault;
  }
}
