/** `npm test`: all checks that must pass before a change lands, the quickest first. */
import { spawnSync } from 'node:child_process';

/**
 * The lone `--` makes npm pass `--check` on to the script; without that option the texts step
 * would end with 0 despite its problems.
 */
const steps: [string, string[]][] = [
  ['types', ['run', '-s', 'types']],
  ['templates', ['run', '-s', 'check']],
  ['lint', ['run', '-s', 'lint']],
  ['unreached files', ['run', '-s', 'unreached']],
  ['texts', ['run', '-s', 'texts', '--', '--check']],
  ['unit tests', ['run', '-s', 'unit']],
  ['production build', ['run', '-s', 'build']],
  ['browser journeys', ['run', '-s', 'journeys']],
];

for (const [name, args] of steps) {
  const start = Date.now();
  console.log(`\n▸ ${name}`);
  const { status } = spawnSync('npm', args, {
    stdio: 'inherit',
    env: { ...process.env, TZ: 'Europe/Moscow', CI: process.env['CI'] ?? '1' },
  });
  // A step ended by a signal has the status null, which counts as failed here, and `|| 1` turns it
  // into a failing exit code.
  if (status !== 0) {
    console.error(`\n✗ ${name} failed`);
    process.exit(status || 1);
  }
  console.log(`✓ ${name} (${Math.round((Date.now() - start) / 1000)} s)`);
}
