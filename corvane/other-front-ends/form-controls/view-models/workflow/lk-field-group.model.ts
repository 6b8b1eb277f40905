/*
 * Describes a group of form fields and its place in a tree of groups. The constructor copies the
 * server's record and converts its options. The fields and the links to other groups come later,
 * through `setFormField` and `setDependencies`; until then `Fields` and `Parent` are undefined and
 * `ChildrenGroup` is empty.
 */
import { LkFormFieldModel } from './lk-form.model';
import { LkFieldGroup, LkId } from './lk-types';

/**
 * Counts arrive as text here and become numbers in `LkGroupOptions`.
 */
interface LkGroupOptionsDto {
  cssClass?: string;
  minCount?: string;
  maxCount?: string;
  defaultCount?: string;
  description?: string;
  isDropDown?: boolean;
  layoutType?: string;
}

export interface LkFieldGroupDto {
  Id?: LkId;
  Title?: string;
  Name?: string;
  Order?: number;
  ParentId?: LkId;
  Type?: LkFieldGroup;
  Options?: LkGroupOptionsDto;
}

export interface LkGroupOptions {
  CssClass?: string;
  MinCount?: number;
  MaxCount?: number;
  DefaultCount?: number;
  Description?: string;
  IsDropDown?: boolean;
  LayoutType?: string;
}

/** A group of fields in a form. Groups can contain other groups. */
export class LkFieldGroupModel {
  Id?: LkId;
  Title?: string;
  Name?: string;
  Order?: number;
  ParentId?: LkId;
  Type?: LkFieldGroup;
  Options: LkGroupOptions;
  Fields?: LkFormFieldModel[];
  Parent?: LkFieldGroupModel;
  ChildrenGroup: LkFieldGroupModel[] = [];

  constructor({ Id, Name, Options, Order, ParentId, Title, Type }: LkFieldGroupDto) {
    this.Id = Id;
    this.Title = Title;
    this.Name = Name;
    this.Order = Order;
    this.ParentId = ParentId;
    this.Type = Type;
    // Missing options become an empty object, so single options can be read without checking
    // `Options` first.
    this.Options = Options ? readOptions(Options) : {};
  }

  get IsRoot(): boolean {
    return this.Type === LkFieldGroup.Root;
  }

  get IsTab(): boolean {
    return this.Type === LkFieldGroup.Tab;
  }

  get IsRepeat(): boolean {
    return this.Type === LkFieldGroup.Repeat;
  }

  get IsBundle(): boolean {
    return this.Type === LkFieldGroup.Bundle;
  }

  get IsControl(): boolean {
    return this.Type === LkFieldGroup.Control;
  }

  /**
   * Replaces the whole list and keeps the caller's array itself.
   */
  setFormField(fields: LkFormFieldModel[]): void {
    this.Fields = fields;
  }

  /**
   * Sets the links of this group only. The parent's `ChildrenGroup` is not touched, so the caller
   * has to call this on both groups to connect them in both directions.
   */
  setDependencies(parent: LkFieldGroupModel | undefined, children: LkFieldGroupModel[]): void {
    this.Parent = parent;
    this.ChildrenGroup = children;
  }
}

function readOptions(dto: LkGroupOptionsDto): LkGroupOptions {
  return {
    CssClass: dto.cssClass,
    MinCount: readCount(dto.minCount),
    MaxCount: readCount(dto.maxCount),
    DefaultCount: readCount(dto.defaultCount),
    Description: dto.description,
    IsDropDown: dto.isDropDown,
    LayoutType: dto.layoutType,
  };
}

/**
 * Reads the leading whole number: "3" gives 3 and "abc" gives undefined. "0" gives 0, so callers
 * must tell a count of zero from an absent one.
 */
function readCount(text?: string): number | undefined {
  const count = parseInt(text ?? '', 10);
  return Number.isNaN(count) ? undefined : count;
}
