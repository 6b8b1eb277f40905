import { readBankDate } from 'corvane/core/utils/date-parse.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { toWireDate } from './document-transfer-base.model';

/** Which field of the DTO belongs to a model's field. */
export type WireFields<TModel, TDto> = { [Field in keyof TModel]?: keyof TDto };

/** Copies the values unchanged. What the bank leaves out or sends as null keeps the model's own value. */
export function readFields<TModel extends object, TDto extends object>(model: TModel, fields: WireFields<TModel, TDto>, dto: TDto): void {
  for (const [field, key] of Object.entries(fields)) {
    const value = dto[key as keyof TDto];
    if (value !== undefined && value !== null) Object.assign(model, { [field]: value });
  }
}

export function writeFields<TModel extends object, TDto extends object>(model: TModel, fields: WireFields<TModel, TDto>): Partial<TDto> {
  return Object.fromEntries(Object.entries(fields).map(([field, key]) => [key, model[field as keyof TModel]])) as Partial<TDto>;
}

/** The same for dates, which are sent as "YYYY-MM-DD". */
export function readDays<TModel extends object, TDto extends object>(model: TModel, fields: WireFields<TModel, TDto>, dto: TDto): void {
  for (const [field, key] of Object.entries(fields))
    Object.assign(model, { [field]: readBankDate(dto[key as keyof TDto] as string | undefined) ?? undefined });
}

export function writeDays<TModel extends object, TDto extends object>(model: TModel, fields: WireFields<TModel, TDto>): Partial<TDto> {
  const entries = Object.entries(fields).map(([field, key]) => [key, toWireDate(model[field as keyof TModel] as Date | undefined)]);
  return Object.fromEntries(entries) as Partial<TDto>;
}

/** The same for flags, which the bank also sends as texts. Missing ones are false. */
export function readFlags<TModel extends object, TDto extends object>(model: TModel, fields: WireFields<TModel, TDto>, dto: TDto): void {
  for (const [field, key] of Object.entries(fields)) Object.assign(model, { [field]: isSet(dto[key as keyof TDto]) });
}
