import { EndPoints } from 'corvane/app/app.end-points';

export class TemplateEndPoints {
  static readonly Instance = new TemplateEndPoints();

  get TemplateGetAll(): string {
    return `${EndPoints.ClientRestPath}template/list`;
  }

  get TemplateGetById(): string {
    return `${EndPoints.ClientRestPath}template/details`;
  }

  get TemplateCreate(): string {
    return `${EndPoints.ClientRestPath}template/create`;
  }

  get TemplateDelete(): string {
    return `${EndPoints.ClientRestPath}template/delete`;
  }

  get TemplateDeletePlan(): string {
    return `${EndPoints.ClientRestPath}template/plan/delete`;
  }

  get TemplateGetPlan(): string {
    return `${EndPoints.ClientRestPath}template/plan`;
  }

  get TemplateCreateRegular(): string {
    return `${EndPoints.ClientRestPath}template/plan/create`;
  }

  get TemplateConfirmRegular(): string {
    return `${EndPoints.ClientRestPath}template/plan/confirm`;
  }

  get TemplateChangeDescription(): string {
    return `${EndPoints.ClientRestPath}template/description`;
  }
}
