import { createContext, use, useEffect, useEffectEvent, useRef } from "react";
import { type LayoutChangeEvent, View, type ViewProps } from "react-native";

/** Scrolls to a view that lies above the visible part, or with `isNext` also to one below it. */
export const BringBack = createContext<(place: View, isNext?: boolean) => void>(() => {});

type Props = ViewProps & {
  /** Names the step that is shown. When it changes, the new step is scrolled into view. */
  stage?: string | number | undefined;
};

/**
 * Holds a form, and then the result that replaces it. The result is mostly shorter than the form,
 * so a user who was at the form's end wouldn't see it: it is scrolled into view.
 */
export function InPlace({ stage, ...rest }: Props) {
  const place = useRef<View>(null);
  const height = useRef(0);
  const bringBack = use(BringBack);
  const show = useEffectEvent(() => place.current && bringBack(place.current));

  const shown = useRef(stage);
  useEffect(() => {
    if (shown.current !== stage) show();
    shown.current = stage;
  }, [stage]);
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (layout.height < height.current && place.current) bringBack(place.current);
    height.current = layout.height;
  };
  return <View {...rest} ref={place} onLayout={onLayout} />;
}
