/*
 * Buffers log lines in memory and appends them to a file in blocks of 50. A line goes through the
 * shared logger, whose full buffer is handed to the append function here; that function writes
 * first and then checks the size. Switching the setting off leaves the file as it is.
 */
import { devSettingsStore } from '#/shared/env/store/devSettingsStore';
import { fileGetInfo } from '#/shared/other/utils/files/fileGetInfo';
import { fileMake } from '#/shared/other/utils/files/fileMake';
import { fileWrite } from '#/shared/other/utils/files/fileWrite';
import { captureLoggerEnqueue, captureLoggerMake } from './captureLogger';
import type { CaptureLogLine } from './captureRuntime';

export const captureLogFile = fileMake('log.txt');
const SIZE_MAX = 10 * 1024 * 1024;

/** The app's diagnostic log. */
export const logger = captureLoggerMake({ append: captureLogFileAppend, bufferSize: 50 });

export function captureLogLineKeep(line: CaptureLogLine): void {
  captureLoggerEnqueue(logger, line);
}

/** A log that has grown too long switches itself off. */
async function captureLogFileAppend(text: string): Promise<void> {
  await fileWrite(captureLogFile, text, { append: true });
  const { exists, size } = await fileGetInfo(captureLogFile);
  // Checked after the write, so the file can pass 10 * 1024 * 1024 = 10,485,760 bytes by the last
  // block.
  if (exists && size >= SIZE_MAX) devSettingsStore.getState().actions.setLogsEnabled(false);
}

export function captureLogFileReset(): Promise<void> {
  return fileWrite(captureLogFile, '');
}
