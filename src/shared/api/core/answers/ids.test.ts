/*
 * Checks that ids become texts on reading and return to the exchange in the form they came in,
 * remembered per service.
 */
import { idsReturn, idsTake } from './ids';

const PLANS = '/v2/smart/plans';

test('ids are texts in the app, and go back as they came, with each of their digits', () => {
  const sent =
    '{"id":12,"userId" : 9007199254740993,"order_id":"7","ids":[3, 4],"planId":null,"paid":5,"sl_id":0,"name":"\\"id\\":1","codeIds":["007","12a"]}';
  const read = idsTake(sent, PLANS);
  expect(JSON.parse(read)).toEqual({
    ...{ id: '12', userId: '9007199254740993', order_id: '7', ids: ['3', '4'] },
    ...{ planId: null, paid: 5, sl_id: 0, name: '"id":1' },
    codeIds: ['007', '12a'],
  });
  expect(idsReturn(read, '/v2/smart/invest')).toBe(sent);
});

test('a number of one service may be a text of another, and what the app counts itself stays', () => {
  idsTake('{"id":50}', PLANS);
  idsTake('{"id":"50"}', '/v2/tiers');
  // For `/v2/smart` 50 came as a number, for `/v2/tiers` as a text. 51 never came from an answer,
  // so it stays a text.
  expect(idsReturn('{"planId":"50"}', '/v2/smart/invest')).toBe('{"planId":50}');
  expect(idsReturn('{"tierId":"50"}', '/v2/tiers?a=1')).toBe('{"tierId":"50"}');
  expect(idsReturn('{"deviceId":"51","id":52,"to":"50"}', PLANS)).toBe(
    '{"deviceId":"51","id":52,"to":50}',
  );
});
