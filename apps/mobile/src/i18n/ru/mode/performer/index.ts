/**
 * An empty branch, which holds no text of its own.
 */
export const performer = {
};
