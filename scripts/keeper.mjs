// Runs a program for `run` in `lib.mjs`, in a group of its own, which no Ctrl+C reaches. Once the
// command that asked for it is gone, however it ended, their pipe closes, and the whole group ends.
import { spawn, spawnSync } from 'node:child_process';

const IS_WINDOWS = process.platform === 'win32';
const [command, ...args] = process.argv.slice(2);

process.stdin.resume().on('close', () => {
  if (IS_WINDOWS) spawnSync('taskkill', ['/pid', String(process.pid), '/t', '/f']);
  else process.kill(-process.pid, 'SIGKILL');
});
spawn(command, args, { stdio: ['ignore', 'inherit', 'inherit'], shell: IS_WINDOWS })
  .on('error', ({ message }) => {
    console.error(message);
    process.exit(1);
  })
  .on('exit', (code) => process.exit(code ?? 1));
