/**
 * A condition for queries in which `author` is the account that wrote something: it hides people who have blocked each
 * other from each other. The first parameter of the query must be the viewer's id, or an empty text for strangers.
 */
export const NOT_BLOCKED = `NOT EXISTS (
  SELECT 1 FROM block WHERE (blocker = ?1 AND blocked = author) OR (blocker = author AND blocked = ?1)
)`;
