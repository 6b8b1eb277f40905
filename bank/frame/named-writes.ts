import { FastifyInstance, FastifyRequest } from 'fastify';

import { writeNameHeader } from 'corvane/core/http-requests/write-name-header';
import { Bank } from './bank';

interface Answer {
  status: number;
  type: string;
  body: string;
}

/**
 * A write request with a name is carried out only once. If it is repeated, it gets the first answer again. A new document has its name in its
 * record, where its books find it.
 */
export function repeatAnswers(app: FastifyInstance, bank: Bank): void {
  const answers = bank.keep('named-writes', () => new Map<string, Answer>());
  const nameOf = ({ headers, method, session, url }: FastifyRequest) => {
    const name = headers[writeNameHeader.toLowerCase()];
    return name && session && `${session.login} ${method} ${url} ${String(name)}`;
  };

  app.addHook('preHandler', async (request, reply) => {
    if (!bank.knowsNames) {
      delete request.headers[writeNameHeader.toLowerCase()];
      delete (request.body as { clientUuid?: string } | undefined)?.clientUuid;
    }
    const known = answers.value.get(nameOf(request) || '');
    if (known) return reply.code(known.status).type(known.type).send(known.body);
  });
  app.addHook('onSend', async (request, reply, payload) => {
    const name = nameOf(request);
    if (name && reply.statusCode < 300 && typeof payload === 'string')
      answers.value.set(name, { status: reply.statusCode, type: String(reply.getHeader('content-type')), body: payload });
    return payload;
  });
}
