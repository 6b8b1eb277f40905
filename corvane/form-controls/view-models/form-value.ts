/**
 * The value of a control that is known only by its name. Its type depends on the kind of control and on its items: the form knows them,
 * this library can't.
 */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type FormValue = any;
