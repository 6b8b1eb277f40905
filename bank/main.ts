import { surviveRestarts } from './frame/memory';
import { createBankServer } from './server';

// The bank uses the time of Moscow, wherever it runs.
process.env['TZ'] = 'Europe/Moscow';
const port = Number(process.env['PORT'] ?? 4300);
const { app, bank } = await createBankServer({ log: !process.env['QUIET'] });
if (process.env['BANK_MEMORY']) surviveRestarts(bank, process.env['BANK_MEMORY']);
await app.listen({ port, host: process.env['HOST'] ?? 'localhost' });
console.log(`The local bank answers at http://localhost:${port}`);
