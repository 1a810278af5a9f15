/*
 * Shows the user's bots as a paged history list that can be searched and narrowed by bot type and
 * by status group. The two choices are state of the list component; the filter components only
 * draw the options and report a selection back. Every change of a choice or of the search text
 * builds a new query for the list frame. Pressing a row opens the details screen with both the id
 * and the type of that bot.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { BotStatusGroup, botListQuery } from '#/features/bots/core/api/botList';
import { BotMainListCell } from '#/features/bots/list/BotMainListCell';
import { BotType } from '#/shared/api/core/enums/botEnums';
import { SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { HistoryFilterChoice } from '../components/HistoryFilterChoice';
import { HistoryListFrame } from '../components/HistoryListFrame';
import type { HistoryListProps } from '../core/historyListProps';

type HistoryFilterBotTypeProps = { type?: BotType; onTypeSelect: (type?: BotType) => void };

function HistoryFilterBotType({ onTypeSelect, type }: HistoryFilterBotTypeProps) {
  return (
    <HistoryFilterChoice
      allLabel={t('bots.history.trade.type.all')}
      labelOf={(choice) => t(`bots.modal.create.${choice}.title`)}
      modalTitle={t('bots.history.trade.type.title')}
      onSelect={onTypeSelect}
      testID="HistoryFilterBotType"
      title={t('filters.rows.status')}
      value={type}
      values={[BotType.SpotGrid, BotType.SpotDca]}
    />
  );
}

type HistoryFilterBotStatusProps = {
  status?: BotStatusGroup;
  onStatusSelect: (status?: BotStatusGroup) => void;
};

/**
 * Any choice other than Stopped gets the active label, so Active and Stopped give the keys ending
 * in `active` and `stopped`. A further group added to the values would need a label of its own
 * here.
 */
function HistoryFilterBotStatus({ onStatusSelect, status }: HistoryFilterBotStatusProps) {
  return (
    <HistoryFilterChoice
      allLabel={t('history.bonusStatus.all.status')}
      labelOf={(choice) =>
        t(`bots.history.trade.status.${choice === BotStatusGroup.Stopped ? 'stopped' : 'active'}`)
      }
      onSelect={onStatusSelect}
      testID="HistoryFilterBotStatus"
      title={t('filters.rows.status')}
      value={status}
      values={[BotStatusGroup.Active, BotStatusGroup.Stopped]}
    />
  );
}

/** All bots that the user has ever had. */
export function HistoryBotsList({ search }: HistoryListProps) {
  const navigation = useNavigation();
  // Both choices start undefined, which means no restriction, so the first query asks for every
  // type and status.
  const [type, setType] = useState<BotType>();
  const [status, setStatus] = useState<BotStatusGroup>();
  // An empty search text becomes undefined, so the query sees no search term rather than an empty
  // one.
  return (
    <HistoryListFrame
      filters={
        <>
          <HistoryFilterBotType onTypeSelect={setType} type={type} />
          <HistoryFilterBotStatus onStatusSelect={setStatus} status={status} />
        </>
      }
      query={botListQuery({ limit: 20, search: search || undefined, status, type })}
      renderItem={(bot) => (
        <View style={{ paddingBottom: SPACE.s }}>
          <BotMainListCell
            bot={bot}
            onPress={() => navigation.navigate('HistoryBotDetails', { id: bot.id, type: bot.type })}
          />
        </View>
      )}
    />
  );
}
