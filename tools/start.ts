/** `npm start`: runs the local bank and the app's dev server, and ends both together. */
import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

const run = (command: string, args: string[], environment = {}) =>
  spawn(command, args, { stdio: 'inherit', env: { ...process.env, ...environment } });

// The bank restarts whenever one of its files is saved, and finds its data here again.
const memory = mkdtempSync(join(tmpdir(), 'bank-'));
process.on('exit', () => rmSync(memory, { recursive: true, force: true }));

const children = [
  run('tsx', ['watch', '--clear-screen=false', 'bank/main.ts'], { BANK_MEMORY: join(memory, 'state') }),
  run('ng', ['serve', ...process.argv.slice(2)]),
];
const stop = () => children.forEach((child) => child.kill());
for (const child of children) child.on('exit', stop);
for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, stop);
