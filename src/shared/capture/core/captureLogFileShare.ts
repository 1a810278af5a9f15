/*
 * Writes out the lines still buffered before sharing, or the file would lack the latest ones.
 */
import { fileShare } from '#/shared/other/utils/files/fileShare';
import { captureLogFile, logger } from './captureLogFile';
import { captureLoggerFlush } from './captureLogger';

export async function captureLogFileShare(): Promise<void> {
  await captureLoggerFlush(logger);
  await fileShare(captureLogFile);
}
