/** `npm run build`: the production build, whose page may speak to the hosts in `src/environments/hosts.json` and to no others. */
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';

import hosts from '../src/environments/hosts.json';

const page = 'dist/index.html';

const { status } = spawnSync('ng', ['build', ...process.argv.slice(2)], { stdio: 'inherit' });
if (status !== 0) process.exit(status ?? 1);

const html = readFileSync(page, 'utf8');
// The digests of the lazy chunks stand in the page itself.
const inline = [...html.matchAll(/<script(?![^>]*\ssrc=)[^>]*>([^]*?)<\/script>/g)].map(
  ([, script]) => `'sha256-${createHash('sha256').update(script).digest('base64')}'`,
);
const allowed: Record<string, string[]> = {
  'default-src': [...hosts.bank, ...hosts.analytics],
  'connect-src': [...hosts.bank, ...hosts.analytics],
  'frame-src': hosts.analytics,
  'script-src': [...inline, ...hosts.bank, ...hosts.maps],
  'style-src': hosts.bank,
  'img-src': [...hosts.bank, ...hosts.maps, ...hosts.cardLogos],
};

const withHosts = (policy: string) =>
  policy
    .split(/;\s*/)
    .map((rule) => [rule, ...(allowed[rule.split(' ')[0]] ?? [])].join(' '))
    .join('; ');
writeFileSync(page, html.replace(/(?<=http-equiv="Content-Security-Policy"\s+content=")[^"]+/, withHosts));
