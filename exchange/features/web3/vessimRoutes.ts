/*
 * Offers the Vessims over HTTP, to their owners and as public statistics, and seeds a population
 * of them. A change route refuses what it can at once, asks for the second factor where a bound
 * address changes, and then gives `Vessims.record` a callback. The answer therefore goes out
 * before the change shows. Callbacks change the stored Vessim in place, and checks that must still
 * hold after an `await` are made again behind it.
 */
import { randomBytes } from 'node:crypto';
import type {
  VessimDashboardData,
  Vessimdrop,
  VessimSettings,
} from '#/features/vessim/core/vessimRecords';
import { Web3ChallengeType } from '#/features/web3/core/Web3ChallengeType';
import { DAY } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { idNumber } from '../../engine/idNumber';
import { textEscape } from '../../pictures/drawing';
import { devPageSend } from '../../server/devPageSend';
import type { Call, Routes } from '../../server/routes';
import { twoFaConfirm } from '../../server/twoFaConfirm';
import { ADDRESSES_MOST, RATES, Vessims } from './Vessims';
import { addressChecksum, Wallets } from './Wallets';

const PATH = '/v2/kx-vessim';
const LEADERBOARD_SIZE = 100;
const DROP_TOTAL = 2_000_000;
const DROP_PAID_EARLIER = 412_500;
/**
 * The highest seeded id, with the demo account's own Vessim among them.
 */
const SEEDED_COUNT = 200;
const DEMO_ID = 42;

/**
 * Takes real booleans only; the text 'false' is refused rather than read as true.
 */
function hideHoldRead({ hideHold }: Call['body']): boolean {
  return typeof hideHold === 'boolean' ? hideHold : failField('hideHold', 'Say yes or no');
}

export function vessimRoutes(routes: Routes, exchange: Exchange) {
  const { get, post } = routes;
  const vessims = exchange.product(Vessims);
  const wallets = exchange.product(Wallets);

  /** The Vessim and that further address of it which a confirmed request names. */
  const addressConfirm = async (call: Omit<Call, 'params'>) => {
    const vessim = vessims.get(call.account);
    vessims.availabilityRequire(call.account);
    // Looks among the further addresses alone, so the primary one can be neither removed nor
    // chosen again.
    const address =
      vessim.addresses.find((each) => each === call.body.address) ??
      fail(404, 'This is not one of your other addresses');
    // Comes last, so a request that can't succeed is refused before the factor is checked.
    await twoFaConfirm(call, exchange, 'factor');
    return { address, vessim };
  };

  get(PATH, ({ account, request }): { data: VessimDashboardData } => {
    const vessim = vessims.own.get(account);
    // Having no Vessim is a normal answer here, so this reads the map instead of `get`, which
    // would fail with 404.
    if (!vessim) return { data: { vessim: null } };
    const { address, addresses, hideHold, id } = vessim;
    const tokens = vessim.tokens.map(({ contract, description, name }, index) => ({
      tokenId: String(index + 1),
      name,
      description,
      contractUrl: `${request.protocol}://${request.host}/provider/explorer/address/${contract}`,
    }));
    return { data: { vessim: { vessimId: idNumber(id), address, addresses, hideHold, tokens } } };
  });

  // A signed-in viewer also sees their own pending change; a visitor sees just the general switch.
  get(`${PATH}/settings`, ({ viewer }): { data: VessimSettings } => ({
    data: {
      isVessimActionsAvailable: viewer ? vessims.isAvailable(viewer) : vessims.isOpen,
      maxAddressCount: ADDRESSES_MOST,
    },
  }));

  post(PATH, async ({ account, body }) => {
    const hideHold = hideHoldRead(body);
    // Awaited before the check below, so that nothing can come between the check and `record`. Of
    // two requests at once, the second finds the first one pending and gets 409.
    const address = await addressChecksum(`0x${randomBytes(20).toString('hex')}`);
    if (vessims.own.has(account)) fail(409, 'You have a Vessim already');
    vessims.record(account, () => vessims.create(account, address, hideHold));
  });

  post(`${PATH}/hide-hold`, ({ account, body }) => {
    const vessim = vessims.get(account);
    const hideHold = hideHoldRead(body);
    vessims.record(account, () => Object.assign(vessim, { hideHold }));
  });

  post(`${PATH}/address`, async (call) => {
    const { account, body } = call;
    const vessim = vessims.get(account);
    vessims.availabilityRequire(account);
    const { address, spend } = await wallets.proofRead(account, Web3ChallengeType.Vessim, body);
    // Includes the primary address, so a Vessim has room for four others.
    const bound = [vessim.address, ...vessim.addresses];
    if (bound.includes(address)) fail(409, 'Your Vessim has this address already');
    if (bound.length >= ADDRESSES_MOST) {
      fail(409, `A Vessim has at most ${ADDRESSES_MOST} addresses`);
    }
    await twoFaConfirm(call, exchange, 'factor');
    // Time has passed during the second factor, so this checks the challenge and the address's
    // owner once more before using the challenge up. No `await` may stand between this and
    // `record`, which reserves the address.
    spend();
    vessims.record(account, () => vessim.addresses.push(address), address);
  });

  post(`${PATH}/primary`, async (call) => {
    const { address, vessim } = await addressConfirm(call);
    vessims.record(call.account, () => {
      // Swaps the two in place, and must run before the primary address is overwritten. With A as
      // primary and B, C as others, choosing C gives C as primary and B, A as others.
      vessim.addresses = vessim.addresses.map((each) => (each === address ? vessim.address : each));
      vessim.address = address;
    });
  });

  // `delete` is a reserved word and can't be a variable of its own, hence the call through
  // `routes`.
  routes.delete(`${PATH}/address`, async (call) => {
    const { address, vessim } = await addressConfirm(call);
    vessims.record(call.account, () => {
      // Until this runs the address still belongs to the account, and others can't bind it.
      vessim.addresses = vessim.addresses.filter((each) => each !== address);
    });
  });
}

/** The public side: statistics, and the network's explorer. */
export function vessimStatsRoutes({ get }: Routes, { product }: Exchange) {
  const vessims = product(Vessims);

  get('/internal/vessim-stats/overview', () => ({ rates: RATES }));

  // Passes no viewer, so an owner who hides their hold doesn't find it here either.
  get('/internal/vessim-stats/leaderboard', () =>
    vessims
      .statistics()
      .slice(0, LEADERBOARD_SIZE)
      .map(({ holdAmount, isVerified, vessimId }) => ({ holdAmount, isVerified, vessimId })),
  );

  // The id in the path is text, so the ids are compared as text. A hidden Vessim gives 404 to
  // everybody but its owner.
  get(
    '/internal/vessim-stats/vessim/:id',
    ({ params, viewer }) =>
      vessims.statistics(viewer).find(({ vessimId }) => String(vessimId) === params.id) ??
      fail(404, 'Vessim not found'),
  );

  get('/internal/vessim-stats/vessimdrop', (): Vessimdrop => {
    const earned = vessims.statistics().map(({ claimableReward }) => claimableReward);
    // The cap keeps `remaining` from going below zero. With 100000 in open rewards, 512500 is paid
    // and 1487500 remains.
    const paid = Decimal.min(Decimal.sum(DROP_PAID_EARLIER, ...earned), DROP_TOTAL);
    return { paid: paid.toFixed(), remaining: new Decimal(DROP_TOTAL).minus(paid).toFixed() };
  });

  get('/provider/explorer/address/:address', ({ params, query, reply }) => {
    // For method `ownerOf` and args `1` the page shows `ownerOf(1)`; without a method the line
    // stays empty. The values come from the URL and are escaped before they enter the markup.
    const call = query.method ? `${query.method}(${query.args ?? ''})` : '';
    const body = `<p style="overflow-wrap: anywhere">${textEscape(params.address)}</p>
<p class="code">${textEscape(call)}</p>
<p class="quiet">This page stands in for the network’s explorer. It calls no contract.</p>`;
    return devPageSend(reply, 'Ostralis Explorer', body);
  });
}

export function vessimSeed({ clock, demo, product }: Exchange) {
  const vessims = product(Vessims);
  const now = clock.now();
  const outsidersAdd = (lastId: number) => {
    // 73 and 200 share no factor, so ids 1 to 200 get each exponent from 0 to 199 once, and large
    // holds are scattered over the ids. Id 200 has exponent 0 and the largest hold, 86003.
    for (let id = vessims.nextId(); id <= lastId; id += 1) {
      // The demo account's hold comes about 80th.
      const amount = new Decimal((86_000 * 0.92 ** ((id * 73) % SEEDED_COUNT) + 3).toFixed(2));
      // Starts lie 100 to 299 days back and claims at most 49, so a claim always follows its
      // start. Id 150 claimed just now and has earned nothing since.
      vessims.outside.push({
        id,
        amount,
        since: amount.gte(50) ? now - (300 - id) * DAY : null,
        claimedAt: amount.gte(50) && id % 3 === 0 ? now - (id % 50) * DAY : null,
        isVerified: id % 4 !== 1,
      });
    }
  };

  // Ids are handed out by count, so 41 outsiders must come first for the demo account to get 42.
  outsidersAdd(DEMO_ID - 1);
  // Runs the creation as if 139 days ago, which sets `createdAt`. It skips `record`, so the Vessim
  // is there at once.
  const own = clock.at(now - 139 * DAY, () =>
    vessims.create(demo.main, '0xcf7EdD548122e2ED9a6B5D7416dc329143472333', false),
  );
  own.addresses.push('0x65470999E5F07e0F4D7dA70F704d7dCE22FeCECB');
  own.tokens.push(
    {
      name: 'Early adopter',
      description: 'For the first thousand Vessims',
      contract: '0x0000000000000000000000000000000000003001',
    },
    {
      name: 'KXT holder',
      description: 'For reaching a holding level',
      contract: '0x0000000000000000000000000000000000003002',
    },
  );
  // Goes on from 43, as the demo account's Vessim is counted by now.
  outsidersAdd(SEEDED_COUNT);
}

export function vessimControls({ product }: Exchange) {
  return {
    /** Whether the network takes changes. */
    'vessim-actions': ({ isOn }: { isOn: boolean }) => {
      // Stops new changes for all accounts. Those already taken are still recorded, since their
      // callback doesn't look at this.
      product(Vessims).isOpen = isOn;
    },
  };
}

declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof vessimControls> {}
}
