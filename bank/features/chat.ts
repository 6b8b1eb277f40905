import { createHmac, randomBytes } from 'node:crypto';

import { ChatParametersDto, getChatParametersPath } from 'corvane/chat/chat-parameters';
import { feature } from '../frame/feature';

/** The secret that the bank shares with the chat's vendor. */
const secret = randomBytes(32);
const day = 24 * 60 * 60;

/** The chat belongs to its vendor; the bank only confirms who the user is. */
export default feature('chat', ({ app, at }) => {
  app.get(at(getChatParametersPath()), ({ user }): ChatParametersDto => {
    const clientsInfo = {
      id: user.login,
      displayName: `${user.firstName} ${user.lastName}`,
      phone: user.phone,
      email: user.email,
    };
    const expires = Math.floor(Date.now() / 1000) + day;
    const hash = createHmac('sha256', secret)
      .update(JSON.stringify([clientsInfo, expires]))
      .digest('hex');
    return { chatUrl: 'velmora', expires, hash, clientsInfo };
  });
});
