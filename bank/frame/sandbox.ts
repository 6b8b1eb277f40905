import { FastifyInstance } from 'fastify';

import { Bank, Fault } from './bank';

/** Requests that no real bank has: they show and change the bank's inner state, for journeys and tests by hand. */
export function sandbox(app: FastifyInstance, bank: Bank): void {
  app.get('/sandbox/messages', () => bank.messages);
  app.get('/sandbox/log', () => bank.log);
  app.post<{ Body: Partial<Fault> & { match: string } }>('/sandbox/faults', ({ body }) => {
    bank.faults.push({ times: 1, ...body });
    return bank.faults;
  });
  app.delete('/sandbox/faults', () => (bank.faults = []));
  app.post('/sandbox/reset', () => {
    bank.reset();
    return { ok: true };
  });
}
