/**
 * Pins the keys of the bank's servers in the native projects; `npx cap sync` runs it. The keys are in `src/environments/certificates.json`:
 * `{ "online.bank.example": ["<SHA-256 of the public key, Base64>", "<the spare key's>"] }`. Without keys, the phone accepts the
 * certificates that it usually trusts.
 */
import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

/**
 * Maps a host to the pins of its keys. An empty object is valid and takes earlier pins out again.
 */
type Pins = Record<string, string[]>;

const root = process.argv[2] ?? '.';
/**
 * A missing or malformed file throws here, before either project is touched.
 */
const pins = JSON.parse(readFileSync(process.argv[3] ?? 'src/environments/certificates.json', 'utf8')) as Pins;

// All entries are checked before the first write, so a bad one leaves both projects unchanged.
for (const [host, keys] of Object.entries(pins)) {
  // The host goes into XML as it is, so only lower-case letters, digits, hyphens and dots pass,
  // with at least one dot: a scheme, a port or a bare 'localhost' is refused.
  if (!/^[a-z0-9-]+(\.[a-z0-9-]+)+$/.test(host)) throw new Error(`${host} is no host`);
  // A SHA-256 has 32 bytes. The same digest written as 64 hex characters would decode to 48 bytes
  // and be refused.
  if (keys.some((key) => Buffer.from(key, 'base64').length !== 32)) throw new Error(`${host}: a pin is the SHA-256 of a public key`);
  // With only one key, losing it would lock out all phones.
  if (new Set(keys).size < 2) throw new Error(`${host} needs a spare key`);
}
pinAndroid(join(root, 'android/app/src/main'));
pinIos(join(root, 'ios/App/App/Info.plist'));

function pinAndroid(main: string): void {
  const manifest = join(main, 'AndroidManifest.xml');
  // A project without this platform is skipped.
  if (!existsSync(manifest)) return;
  const file = join(main, 'res/xml/network_security_config.xml');
  const attribute = ' android:networkSecurityConfig="@xml/network_security_config"';
  // Taking out the attribute of an earlier run first keeps it from being added twice, and leaves
  // it out when there are no pins.
  const plain = readFileSync(manifest, 'utf8').replace(attribute, '');
  const hosts = Object.entries(pins).map(([host, keys]) => {
    const set = keys.map((key) => `      <pin digest="SHA-256">${key}</pin>\n`).join('');
    return `  <domain-config>\n    <domain includeSubdomains="false">${host}</domain>\n    <pin-set>\n${set}    </pin-set>\n  </domain-config>\n`;
  });
  writeFileSync(manifest, hosts.length ? plain.replace('<application', `<application${attribute}`) : plain);
  // The manifest no longer refers to the rules at this point, so the file can go; force accepts
  // that it may not exist.
  if (!hosts.length) {
    rmSync(file, { force: true });
    return;
  }
  mkdirSync(dirname(file), { recursive: true });
  const rules = `  <base-config cleartextTrafficPermitted="false" />\n${hosts.join('')}`;
  writeFileSync(file, `<?xml version="1.0" encoding="utf-8"?>\n<network-security-config>\n${rules}</network-security-config>\n`);
}

function pinIos(list: string): void {
  if (!existsSync(list)) return;
  const [begin, end] = ['\t<!-- pinned keys -->\n', '\t<!-- end of pinned keys -->\n'];
  // Removes the block of an earlier run, markers included, so a repeated sync replaces the pins.
  // [^] also matches line breaks, which a dot would not.
  const plain = readFileSync(list, 'utf8').replace(new RegExp(`${begin}[^]*${end}`), '');
  const hosts = Object.entries(pins).map(([host, keys]) => {
    const identities = keys.map((key) => `<dict><key>SPKI-SHA256-BASE64</key><string>${key}</string></dict>`).join('');
    return `\t\t\t<key>${host}</key>\n\t\t\t<dict><key>NSPinnedLeafIdentities</key><array>${identities}</array></dict>\n`;
  });
  // The script's own block is already gone from the text, so a key found here came from elsewhere,
  // and adding the block would put the same key into the list twice.
  if (hosts.length && plain.includes('NSAppTransportSecurity'))
    throw new Error(
      `${list} has rules of its own: add the pinned domains there. If it only has pins from an earlier sync, remove NSAppTransportSecurity and sync again`,
    );
  const rules = `\t<key>NSAppTransportSecurity</key>\n\t<dict>\n\t\t<key>NSPinnedDomains</key>\n\t\t<dict>\n${hosts.join('')}\t\t</dict>\n\t</dict>\n`;
  // The pattern is tied to the end of the file, so the block goes into the outermost dict and not
  // into a nested one.
  writeFileSync(list, hosts.length ? plain.replace(/<\/dict>\s*<\/plist>\s*$/, `${begin}${rules}${end}</dict>\n</plist>\n`) : plain);
}
