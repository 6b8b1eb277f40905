import { createBankServer } from './server';

const port = Number(process.env['PORT'] ?? 4300);
const { app } = await createBankServer({ log: !process.env['QUIET'] });
await app.listen({ port, host: process.env['HOST'] ?? 'localhost' });
console.log(`The local bank answers at http://localhost:${port}`);
