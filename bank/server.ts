/*
 * Builds a Fastify server around a fresh Bank and registers parsers, hooks, sandbox, features and
 * finally the built web app. A request passes the onRequest hooks in the order of their
 * registration, so a planned fault strikes before the session guard and the repeated answers.
 * Errors end in one handler, which leaves a note for the request; the onResponse hook puts that
 * note into the bank's log.
 */
import formbody from '@fastify/formbody';
import multipart from '@fastify/multipart';
import files from '@fastify/static';
import fastify, { FastifyInstance, FastifyRequest } from 'fastify';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';

import 'src/environments/server';

import { toAgreedJson } from './frame/as-agreed';
import { Bank } from './frame/bank';
import { Feature, Refusal } from './frame/feature';
import { repeatAnswers } from './frame/named-writes';
import { guardSessions } from './frame/sessions';
import { sandbox } from './frame/sandbox';

const root = resolve(import.meta.dirname, '..');

export interface BankServer {
  app: FastifyInstance;
  bank: Bank;
}

/** Creates a server with its own bank, which shares nothing with other servers. */
export async function createBankServer({ log = false, dist = process.env['DIST'] ?? join(root, 'dist') } = {}): Promise<BankServer> {
  const bank = new Bank();
  // Open keep-alive connections would otherwise delay closing the server, hence
  // forceCloseConnections.
  const app = fastify({ bodyLimit: 50 * 1024 * 1024, forceCloseConnections: true, routerOptions: { ignoreTrailingSlash: true } });

  await app.register(formbody);
  await app.register(multipart, { limits: { fileSize: 50 * 1024 * 1024 } });
  // Takes the place of Fastify's own JSON parser, which rejects an empty body; here it becomes
  // undefined. Broken JSON becomes a Refusal, so the error handler answers it in the bank's
  // format.
  app.addContentTypeParser('application/json', { parseAs: 'string' }, (_request, body, done) => {
    try {
      done(null, body ? JSON.parse(String(body)) : undefined);
    } catch {
      done(new Refusal(400, 4000, 'Неверный формат запроса'));
    }
  });

  app.setReplySerializer(toAgreedJson);
  // The sandbox answers journeys and tests, not the app.
  app.addHook('onRequest', async ({ url }, reply) => {
    if (url.startsWith('/sandbox')) reply.serializer((answer) => (typeof answer === 'string' ? answer : JSON.stringify(answer)));
  });

  app.addHook('onRequest', async (request, reply) => {
    // Takes the first matching fault that has uses left. A fault without a method fits every
    // method.
    const fault = bank.faults.find(
      ({ match, method, times }) => times > 0 && request.url.includes(match) && (!method || method === request.method),
    );
    // Sandbox requests return before the countdown, so they neither suffer a fault nor use one up.
    if (!fault || request.url.startsWith('/sandbox')) return;
    // Counted before the wait, so that a parallel request can't take the same last use during the
    // delay.
    fault.times--;
    if (fault.delay) await wait(fault.delay);
    if (fault.drop) {
      // The client sees a broken connection. hijack tells Fastify that it must not send a reply of
      // its own.
      request.raw.socket.destroy();
      return reply.hijack();
    }
    if (fault.status)
      return reply.code(fault.status).send(fault.body ?? { errorCode: fault.status, errorText: 'Сервис временно недоступен' });
  });
  guardSessions(app, bank);
  repeatAnswers(app, bank);

  app.setErrorHandler((error: Error & { statusCode?: number }, request, reply) => {
    if (error instanceof Refusal) {
      note(request, error.errorText);
      // A refusal without an errorCode sends only the fields in more.
      const { errorCode, errorText, more } = error;
      return reply
        .code(error.statusCode)
        .headers(error.headers)
        .send({ ...(errorCode === undefined ? {} : { errorCode, errorText }), ...more });
    }
    // Errors that carry a statusCode keep it, others count as 500. The client gets a general text,
    // while the real message goes to the log note.
    const status = error.statusCode ?? 500;
    if (status >= 500) console.error(`bank: ${request.method} ${request.url}:`, error);
    note(request, error.message);
    return reply.code(status).send({ errorCode: status, errorText: status < 500 ? 'Неверный запрос' : 'Внутренняя ошибка банка' });
  });
  app.addHook('onResponse', async (request, reply) => {
    if (!/^\/(bank|public)\//.test(request.url)) return;
    const entry = { method: request.method, url: request.url, status: reply.statusCode, note: notes.get(request) };
    bank.log.unshift(entry);
    // Newest entries come first, so the cut drops the oldest. Without Math.min a shorter list
    // would be stretched to 500 with empty places.
    bank.log.length = Math.min(bank.log.length, 500);
    if (log) console.log(`bank: ${entry.status} ${entry.method} ${entry.url}${entry.note ? ` (${entry.note})` : ''}`);
  });

  sandbox(app, bank);
  // Turns an end point into a route path: //accounts/list?x=1 becomes /accounts/list.
  const at = (endPoint: string) => `/${endPoint.replace(/^\/+/, '').replace(/\?.*$/, '')}`;
  for (const { register } of await features()) await register({ app, bank, at });
  await serveApp(app, bank, dist);
  return { app, bank };
}

/**
 * Keyed weakly by request, so a note disappears with its request and needs no cleanup.
 */
const notes = new WeakMap<FastifyRequest, string>();

function note(request: FastifyRequest, text: string): void {
  notes.set(request, text);
}

async function features(): Promise<Feature[]> {
  const folder = join(import.meta.dirname, 'features');
  // Names with a second dot are left out: user.ts is loaded, user.test.ts isn't.
  const names = readdirSync(folder).filter((name) => /^[^.]+\.ts$/.test(name));
  // Modules load in parallel, but Promise.all keeps the order of names, so features are registered
  // in the order of the folder listing.
  return Promise.all(names.map(async (name) => ((await import(`./features/${name.slice(0, -3)}.ts`)) as { default: Feature }).default));
}

/** Serves the built app. The page contains the same security policy as in production. */
async function serveApp(app: FastifyInstance, bank: Bank, dist: string): Promise<void> {
  const page = join(dist, 'index.html');
  const built = existsSync(page);
  // Without a build nothing counts as a page. The query is cut off first, so /payments?file=a.pdf
  // is still a page, while /main.js and /bank/x aren't.
  const isPage = ({ method, url }: FastifyRequest) =>
    built && method === 'GET' && !/^\/(bank|public|sandbox)\/|\.\w+$/.test(url.split('?')[0]);

  // Without DIST a route is made for each file found at the start. With it, files are looked up at
  // request time, so later ones are served too.
  if (built)
    await app.register(files, { root: dist, wildcard: Boolean(process.env['DIST']), preCompressed: true, cacheControl: true, maxAge: 0 });
  app.addHook('onRequest', async (request, reply) => {
    if (bank.logIn === 'Session' || !isPage(request)) return;
    // The lookbehind keeps the attribute in place, so only the word inside content is exchanged.
    const html = readFileSync(page, 'utf8').replace(/(?<=name="log-in" content=")\w+/, bank.logIn);
    return reply.type('text/html').send(html);
  });
  app.setNotFoundHandler((request, reply) => {
    // Paths of the app's own router get the main page, so reloading them works. sendFile exists
    // only if the static plugin was registered, which isPage ensures through built.
    if (isPage(request)) return reply.sendFile('index.html');
    note(request, 'no such path');
    return reply.code(404).send({ errorCode: 404, errorText: 'Неизвестный адрес запроса' });
  });
}
