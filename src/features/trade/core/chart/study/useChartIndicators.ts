import { useEffect, useState } from 'react';
import type { TradeChartMessage } from '../bridge/TradeChartMessage';
import type { TradeChartPageRef } from '../bridge/TradeChartPage';
import type { TradeChartStudy } from '../bridge/TradeChartStudy';

/** Hands a list of studies to a chart page, and remembers it for a page that asks later. */
function deliveryMake(tvRef: TradeChartPageRef) {
  let remembered: TradeChartStudy[] | undefined;
  const recreate = (studies: TradeChartStudy[]) => {
    remembered = studies;
    tvRef.current?.postMessage({ method: 'set_studies', payload: studies });
  };
  return {
    recreate,
    /** Keeps no message from others. */
    onEvent: (message: TradeChartMessage) => {
      const isAsked = message.method === 'subscribe' && message.event === 'set_studies';
      if (isAsked && remembered) recreate(remembered);
    },
  };
}

/** Keeps the studies of a chart page equal to the list. */
export function useChartIndicators(tvRef: TradeChartPageRef, studies?: TradeChartStudy[]) {
  const [delivery] = useState(() => deliveryMake(tvRef));
  useEffect(() => {
    if (studies) delivery.recreate(studies);
  }, [delivery, studies]);
  return delivery;
}
