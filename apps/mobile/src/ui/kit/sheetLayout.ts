type Room = { windowHeight: number; topInset: number; bottomInset: number };

/** Fits a sheet above the keyboard. `progress` goes from 0 to 1 while the keyboard opens. */
export function sheetLayout(keyboard: number, progress: number, room: Room) {
  "worklet";
  const resting = 24 + room.bottomInset;
  return {
    marginBottom: keyboard,
    maxHeight: Math.max(160, room.windowHeight - room.topInset - 24 - keyboard),
    paddingBottom: resting + (16 - resting) * progress,
  };
}

/** What a colour "#rrggbb" looks like through the dimmed backdrop, black at 40 %. */
export function dimmedHex(color: string): string {
  const channel = (at: number) =>
    Math.round(Number.parseInt(color.slice(at, at + 2), 16) * 0.6)
      .toString(16)
      .padStart(2, "0");
  return `#${channel(1)}${channel(3)}${channel(5)}`;
}
