/*
 * Gives the full path of each template request by joining the client API's prefix and a path of
 * its own. The getters build the text anew at each read, so setOptions takes effect from the next
 * read on, while a path that a caller has stored stays as it was.
 */
import { EndPoints } from 'corvane/app/app.end-points';

/** Paths below the client API; the bank's option set may move each of them. */
const paths = {
  templateGetAll: 'template/list',
  templateGetById: 'template/details',
  templateCreate: 'template/create',
  templateDelete: 'template/delete',
  templateDeletePlan: 'template/plan/delete',
  templateGetPlan: 'template/plan',
  templateCreateRegular: 'template/plan/create',
  templateConfirmRegular: 'template/plan/confirm',
  templateChangeDescription: 'template/description',
};

export type TemplateEndPointsOptions = Partial<typeof paths>;

export class TemplateEndPoints {
  static readonly Instance = new TemplateEndPoints();

  /**
   * A copy, so that setOptions leaves the defaults above untouched.
   */
  private readonly _paths = { ...paths };

  get TemplateGetAll(): string {
    return this._path('templateGetAll');
  }

  get TemplateGetById(): string {
    return this._path('templateGetById');
  }

  get TemplateCreate(): string {
    return this._path('templateCreate');
  }

  get TemplateDelete(): string {
    return this._path('templateDelete');
  }

  get TemplateDeletePlan(): string {
    return this._path('templateDeletePlan');
  }

  get TemplateGetPlan(): string {
    return this._path('templateGetPlan');
  }

  get TemplateCreateRegular(): string {
    return this._path('templateCreateRegular');
  }

  get TemplateConfirmRegular(): string {
    return this._path('templateConfirmRegular');
  }

  get TemplateChangeDescription(): string {
    return this._path('templateChangeDescription');
  }

  /**
   * Only the keys given are replaced: { templateCreate: 'a/b' } moves TemplateCreate and leaves
   * the other paths. Without options nothing changes.
   */
  setOptions(options?: TemplateEndPointsOptions): void {
    Object.assign(this._paths, options);
  }

  /**
   * Nothing is put between the two parts, so the slash has to come from one of them.
   */
  private _path(key: keyof typeof paths): string {
    return EndPoints.ClientRestPath + this._paths[key];
  }
}
