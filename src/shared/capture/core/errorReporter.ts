import { errorReportsMake } from '#/platform/errorReports';
import { envVersionGet } from '#/shared/env/core/envVersion';
import { envErrorReports } from '#/shared/env/utils/envServices';

/** The crash reporter. */
export const errorReporter = errorReportsMake({
  dsn: envErrorReports().dsn,
  release: envVersionGet(),
});
