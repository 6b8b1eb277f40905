/*
 * Starts the bank as a local server configured by environment variables, with port 4300 and
 * localhost as defaults.
 */
import { surviveRestarts } from './frame/memory';
import { createBankServer } from './server';

// The bank uses the time of Moscow, wherever it runs.
process.env['TZ'] = 'Europe/Moscow';
const { app, bank } = await createBankServer({ log: !process.env['QUIET'] });
if (process.env['BANK_MEMORY']) surviveRestarts(bank, process.env['BANK_MEMORY']);
const address = await app.listen({ port: Number(process.env['PORT'] ?? 4300), host: process.env['HOST'] ?? 'localhost' });
// The port is read from the bound address, so it is right even for PORT=0, when the system picks
// one.
console.log(`The local bank answers at http://localhost:${new URL(address).port}`);
