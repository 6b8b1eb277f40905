/** `npm run build`: the production build, whose page may speak to the hosts in `src/environments/hosts.json` and to no others. */
import { spawnSync } from 'node:child_process';
import { readFileSync, writeFileSync } from 'node:fs';

import hosts from '../src/environments/hosts.json';

const page = 'dist/index.html';
const allowed: Record<string, string[]> = {
  'default-src': [...hosts.bank, ...hosts.analytics],
  'connect-src': [...hosts.bank, ...hosts.analytics],
  'frame-src': hosts.analytics,
  'script-src': [...hosts.bank, ...hosts.maps],
  'style-src': hosts.bank,
  'img-src': [...hosts.bank, ...hosts.maps, ...hosts.cardLogos],
};

const { status } = spawnSync('ng', ['build', ...process.argv.slice(2)], { stdio: 'inherit' });
if (status) process.exit(status);

const html = readFileSync(page, 'utf8').replace(/(?<=http-equiv="Content-Security-Policy"\s+content=")[^"]+/, (policy) =>
  policy
    .split(/;\s*/)
    .map((rule) => [rule, ...(allowed[rule.split(' ')[0]] ?? [])].join(' '))
    .join('; '),
);
writeFileSync(page, html);
