/** `npm start`: the local bank and the app's dev server, ended together. */
import { spawn } from 'node:child_process';

const run = (command: string, args: string[], environment = {}) =>
  spawn(command, args, { stdio: 'inherit', env: { ...process.env, ...environment } });

const children = [run('tsx', ['watch', '--clear-screen=false', '--include', 'corvane/**/*.ts', 'bank/main.ts']), run('ng', ['serve', ...process.argv.slice(2)])];
const stop = () => children.forEach((child) => child.kill());
for (const child of children) child.on('exit', stop);
for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, stop);
