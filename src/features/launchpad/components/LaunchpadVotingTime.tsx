/*
 * Turns a project's voting time, a number of seconds, into a table row with a duration clock. The
 * caller passes the row style, so the same row fits both compact cards and roomier blocks.
 */
import type { ViewProps } from 'react-native';
import { VTable } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { DurationClock } from '#/shared/time/DurationClock';
import { durationFromSeconds } from '#/shared/time/duration';
import type { LaunchpadProject } from '../core/launchpadRecords';

/** How long votes are taken, where that is known. */
export function LaunchpadVotingTime({
  project: { votingTime },
  style,
}: Pick<ViewProps, 'style'> & { project: LaunchpadProject }) {
  // A missing value and zero both draw nothing.
  return votingTime ? (
    <VTable.Row style={style}>
      <VTable.Label>{t('launchpad.project.votingTime')}</VTable.Label>
      <VTable.Value>
        <DurationClock duration={durationFromSeconds(votingTime)} />
      </VTable.Value>
    </VTable.Row>
  ) : null;
}
