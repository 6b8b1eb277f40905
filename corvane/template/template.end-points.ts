import { EndPoints } from 'corvane/app/app.end-points';

export class TemplateEndPoints {
  static readonly Instance = new TemplateEndPoints();

  get TemplateGetById(): string {
    return `${EndPoints.ClientRestPath}template/details`;
  }
}
