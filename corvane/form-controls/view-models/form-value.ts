/**
 * The value of a control that is known only by its name. Its type depends on the control's kind and on its items,
 * which the form that reads it knows and the form framework can't.
 */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type FormValue = any;
