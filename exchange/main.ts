import { networkInterfaces } from 'node:os';
import { parseArgs } from 'node:util';
import { exchangeStart } from './exchangeStart';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: process.env.EXCHANGE_PORT ?? '4000' },
    host: { type: 'string', default: process.env.EXCHANGE_HOST ?? '127.0.0.1' },
    dist: { type: 'string', default: process.env.EXCHANGE_DIST },
    app: { type: 'string', default: process.env.EXCHANGE_APP },
    test: { type: 'boolean', default: process.env.EXCHANGE_TEST === '1' },
    'sign-in': { type: 'boolean', default: process.env.EXCHANGE_SIGN_IN === '1' },
    'demo-email': { type: 'string', default: process.env.EXCHANGE_DEMO_EMAIL },
    'demo-password': { type: 'string', default: process.env.EXCHANGE_DEMO_PASSWORD },
  },
});

/** The status upon which the command that started this one chooses another port. */
const PORT_TAKEN = 98;

/** This machine's addresses in its networks, when the exchange takes calls from there. */
function otherAddresses(url: string): string[] {
  if (values.host !== '0.0.0.0') return [];
  return Object.values(networkInterfaces())
    .flatMap((each) => each ?? [])
    .filter(({ family, internal }) => family === 'IPv4' && !internal)
    .map(({ address }) => url.replace('127.0.0.1', address));
}

async function run() {
  const { url, demo, exchange, close } = await exchangeStart({
    port: Number(values.port),
    host: values.host,
    dist: values.dist,
    app: values.app,
    isTest: values.test,
    isDemoSignedIn: values['sign-in'],
    demoEmail: values['demo-email'],
    demoPassword: values['demo-password'],
  });

  // Tests decide for themselves who has to prove to be human.
  if (!values.test) exchange.captcha.settings = { enabled: true, provider: 'reCaptcha' };

  // Passkeys need a host name.
  const address = url.replace('127.0.0.1', 'localhost');
  const hasApp = values.dist || values.app;
  const page = hasApp ? '/dev/phone' : '';
  console.log(`\n  ${hasApp ? 'The app' : 'The exchange'}: ${address}${page}\n`);
  for (const other of otherAddresses(url)) console.log(`From other machines: ${other}${page}`);
  console.log(`Demo account: ${demo.email}, password ${demo.password}`);
  console.log('The e-mails that it gets: /dev/mailbox at the same address');

  // The command that started it is told that it listens, and takes it along when it is killed.
  process.send?.('listening');
  for (const event of ['SIGINT', 'SIGTERM', 'disconnect']) {
    process.once(event, () => {
      void close().then(() => process.exit(0));
    });
  }
}

run().catch((error) => {
  const isTaken = error?.code === 'EADDRINUSE';
  if (isTaken && process.send) process.exit(PORT_TAKEN);
  const help = `Port ${values.port} is taken. Choose another one with --port.`;
  // A port needs no stack; a product that throws does.
  console.error(isTaken ? help : error?.syscall === 'listen' ? error.message : error);
  process.exit(1);
});
