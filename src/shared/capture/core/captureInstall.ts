import { appStateSubscribe } from '#/platform/appState';
import { uncaughtErrorsListen } from '#/platform/errorReports';
import { apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { ModalClosedError } from '#/shared/designSystem/core/modal/ModalClosedError';
import { buildIsDevelopment } from '#/shared/env/core/buildInfo';
import { devSettingsStore } from '#/shared/env/store/devSettingsStore';
import { noop } from '#/shared/other/core/noop';
import { appsflyerInit } from './appsflyer';
import { captureDittofeedEvent, captureDittofeedFlush } from './captureDittofeed';
import { type CaptureLogLine, captureException, captureInit } from './captureRuntime';
import { errorReporter } from './errorReporter';
import { postHog } from './postHog';

/** Leads captured events to the services that take them, errors to the reports, lines to the log. */
export function captureInstall(): void {
  captureInit({
    onEvent: (record) => {
      captureDittofeedEvent(record);
      postHog()?.capture(record.name, record.params);
    },
    // What the exchange refuses is no fault of the app.
    onException: (error, extra) =>
      apiErrorIsRefusal(error) ? '' : errorReporter.report(error, extra),
    onLog: lineKeep,
  });
  // Whoever awaits a modal and nothing else needn't care that it may be closed.
  uncaughtErrorsListen(captureException, (rejection) => rejection instanceof ModalClosedError);
  appStateSubscribe((state) => {
    if (state === 'background') captureDittofeedFlush();
  });
  devSettingsStore.subscribe(({ logsEnabled }, previous) => {
    if (!logsEnabled || previous.logsEnabled) return;
    logFileLoad()
      .then((file) => file.captureLogFileReset())
      .catch(captureException);
  });
  appsflyerInit();
}

/** Only testers keep a log, so no other start loads what writes it. */
const logFileLoad = () => import('./captureLogFile');

function lineKeep(line: CaptureLogLine): void {
  if (buildIsDevelopment() && devSettingsStore.getState().logsEnabled) {
    logFileLoad().then((file) => file.captureLogLineKeep(line), noop);
  }
}
