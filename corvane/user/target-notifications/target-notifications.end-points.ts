import { EndPoints } from 'corvane/app/app.end-points';
import { appendQueryParams } from 'corvane/core/http-requests/append-query-params';

export const targetNotificationsEndPoints = {
  list: (page?: string) => appendQueryParams(`${EndPoints.ClientRestPath}target_notices`, { page }),
  image: (id?: string) => appendQueryParams(`${EndPoints.ClientRestPath}target_notices/image`, { id }),
  answers: () => `${EndPoints.ClientRestPath}target_notices/answers`,
};
