/** The user goes to another page; what is given back brings them home. */
export function goElsewhere(): () => void {
  const { pathname } = location;
  history.replaceState(null, '', '/elsewhere');
  return () => history.replaceState(null, '', pathname);
}
