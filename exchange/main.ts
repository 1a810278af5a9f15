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
  console.log(
    `\n  ${hasApp ? 'The app' : 'The exchange'}: ${address}${hasApp ? '/dev/phone' : ''}\n`,
  );
  console.log(`Demo account: ${demo.email}, password ${demo.password}`);
  console.log('The e-mails that it gets: /dev/mailbox at the same address');

  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => {
      void close().then(() => process.exit(0));
    });
  }
}

run().catch((error) => {
  const isTaken = error?.code === 'EADDRINUSE';
  const help = `Port ${values.port} is taken. Choose another one with --port.`;
  // A port needs no stack; a product that throws does.
  console.error(isTaken ? help : error?.syscall === 'listen' ? error.message : error);
  process.exit(1);
});
