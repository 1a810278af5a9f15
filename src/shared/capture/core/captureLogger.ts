import { noop } from '#/shared/other/core/noop';
import type { CaptureLogLine } from './captureRuntime';

type CaptureLoggerParams = {
  append: (text: string) => Promise<void>;
  /** Lines that are written in one go. */
  bufferSize: number;
};

type CaptureLogger = { buffer: CaptureLogLine[]; params: CaptureLoggerParams };

export function captureLoggerMake(params: CaptureLoggerParams): CaptureLogger {
  return { buffer: [], params };
}

/** "2025-03-17T10:15:30.123Z [tag] message" */
export function captureLogFormat({ time, tag, message }: CaptureLogLine): string {
  return `${new Date(time).toISOString()} [${tag}] ${message}`;
}

export function captureLoggerEnqueue(logger: CaptureLogger, line: CaptureLogLine): void {
  logger.buffer.push(line);
  if (logger.buffer.length >= logger.params.bufferSize) {
    // The log is a help, not a record: a block that can't be written is lost.
    captureLoggerFlush(logger).catch(noop);
  }
}

export async function captureLoggerFlush(logger: CaptureLogger): Promise<void> {
  if (logger.buffer.length === 0) return;
  const lines = logger.buffer;
  logger.buffer = [];
  await logger.params.append(`${lines.map(captureLogFormat).join('\n')}\n`);
}
