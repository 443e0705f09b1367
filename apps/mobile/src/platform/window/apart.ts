/**
 * A style for a box with one child that stands among many such boxes. It spares a browser laying
 * out all of them when one changes; a phone needs nothing for that.
 */
export const laidOutApart: object = {};
