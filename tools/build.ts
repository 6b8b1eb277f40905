/** `npm run build`: the production build. Its page may connect only to the hosts in `src/environments/hosts.json`. */
import { spawnSync } from 'node:child_process';
import { globSync, readFileSync, writeFileSync } from 'node:fs';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';

import hosts from '../src/environments/hosts.json';
import { allowForPhone, allowHosts } from './security-policy';

const page = 'dist/index.html';
const { status } = spawnSync('ng', ['build', ...process.argv.slice(2)], { stdio: 'inherit' });
if (status !== 0) process.exit(status ?? 1);

// The page contains the digests of its scripts, but not those of the lazy chunks: these would make it many times larger, and a person who
// could change a chunk could change the page beside it, too.
const html = readFileSync(page, 'utf8').replace(/\s*<script type="importmap">[^]*?<\/script>/, '');
const allowed: Record<string, string[]> = {
  'default-src': [...hosts.bank, ...hosts.analytics],
  'connect-src': [...hosts.bank, ...hosts.analytics, ...hosts.maps],
  'frame-src': hosts.analytics,
  'script-src': [...hosts.bank, ...hosts.maps],
  'style-src': hosts.bank,
  'img-src': [...hosts.bank, ...hosts.maps, ...hosts.cardLogos, ...hosts.chat],
};

// A phone has the files in its package, and the bank elsewhere.
const [, serverAddress] = /SERVER_ADDRESS=['"]*(https?:[^'"]+)/.exec(process.argv.join(' ')) ?? [];
// The parser waits at a script, so files named after it would be requested one round trip later.
const [firstScript = ''] = /<script src="[^"]+"><\/script>/.exec(html) ?? [];
const links = [
  ...Array.from(
    html.matchAll(/<script src="([^"]+)" type="module"([^>]*)>/g),
    ([, file, digest]) => `<link rel="modulepreload" href="${file}"${digest}>`,
  ),
  '<link rel="preload" as="fetch" href="Content/i18n/ru.json" crossorigin>',
  firstScript,
];
const finished = allowHosts(html, allowed)
  .replace(firstScript, '')
  .replace('</head>', `${links.join('')}</head>`);
writeFileSync(page, serverAddress ? allowHosts(finished, allowForPhone(serverAddress)) : finished);

// Compressed for browsers only.
const texts = serverAddress ? [] : globSync('dist/**/*.{css,html,js,svg}').concat(globSync('dist/Content/**/*.json'));
await Promise.all(texts.map(async (file) => writeFileSync(`${file}.br`, await promisify(brotliCompress)(readFileSync(file)))));
