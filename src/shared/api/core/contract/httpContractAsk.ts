/*
 * Joins the contract mapping to httpAsk: the contract becomes a request first, and the other two
 * arguments are handed on unchanged.
 */
import type { Needed, StandIn } from '../answers/recordsWhole';
import { httpAsk } from '../http/httpAsk';
import { type HttpContract, httpRequestFromContract } from './httpContract';

/** `httpAsk` for an endpoint of a service. */
export function httpContractAsk<Data extends object>(
  contract: HttpContract,
  needed: Needed<Data>,
  standIn?: StandIn<Data>,
): Promise<Data> {
  return httpAsk<Data>(httpRequestFromContract(contract), needed, standIn);
}
