import type { Exchange } from '../engine/Exchange';
import type { Routes } from '../server/routes';

/** Stands in for the sales team's service: it keeps the applications that it gets. */
class SalesLeads {
  /** The oldest first. */
  readonly list: Record<string, string | undefined>[] = [];
}

export function salesLeadsRoutes({ post }: Routes, { product }: Exchange) {
  post('/provider/leads/servlet/servlet.WebToLead', ({ query }) => {
    product(SalesLeads).list.push({ ...query });
  });
}

export function salesLeadsControls({ product }: Exchange) {
  return { leads: () => product(SalesLeads).list };
}

declare module '../controlClient' {
  interface Controls extends ReturnType<typeof salesLeadsControls> {}
}
