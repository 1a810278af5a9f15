import { FORMAT_MISSING } from './formatNumber';
import { t } from './t';

/** The text of one key or the other; "–" while it isn't known which. */
export function flagText(flag: boolean | undefined, trueKey: string, falseKey: string): string {
  return flag == null ? FORMAT_MISSING : t(flag ? trueKey : falseKey);
}
