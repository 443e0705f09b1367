/*
 * Shows the photos of the finished work in a strip fitted to the measured width, with the
 * performer's comment below. The first render only measures: `onLayout` stores the width, and the
 * strip appears on the next one. A report without photos goes to the ordinary card instead.
 */
import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { dispute_view } from "#/i18n/ru/mode/customer/dispute_view";
import { complete } from "#/i18n/ru/mode/performer/complete";
import { CompletionReportCard } from "#/screens/shared/task/CompletionReportCard";
import { Card } from "#/ui/kit/Card";
import { Text } from "#/ui/kit/Text";
import { PhotoStrip } from "#/ui/media/PhotoStrip";
import { usePhotosByKey } from "#/ui/media/useFirstAddresses";
import { space } from "#/ui/metrics";

type Props = { task: TaskCustomerView; onPhotoPress: (url: string) => void };

/**
 * The photos of the finished work, as wide as the screen. The edge of the next one shows that there
 * are more.
 */
export function ResultReport({ task, onPhotoPress }: Props) {
  const { completionComment: comment } = task;
  const photos = usePhotosByKey(task.completionPhotos, task.completionPhotosUrls);
  // Zero until the column has been laid out, which keeps the strip from being drawn with a
  // negative width.
  const [room, setRoom] = useState(0);
  if (photos.length === 0) return <CompletionReportCard task={task} onPhotoPress={onPhotoPress} />;
  // With 360 of room, two photos are 328 wide and 246 high, leaving 32 for the next one; a single
  // photo takes all 360 and is 270 high.
  const width = photos.length > 1 ? room - PEEK : room;
  return (
    <View style={styles.column} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}>
      {room > 0 && (
        <PhotoStrip
          photos={photos}
          label={complete.brief_photo_open_a11y}
          width={width}
          height={Math.round(width * 0.75)}
          onPress={(at) => photos[at] && onPhotoPress(photos[at].uri)}
        />
      )}
      {comment ? (
        <Card>
          <Text variant="label" color="textSecondary">
            {dispute_view.completion_comment_label}
          </Text>
          <Text>{comment}</Text>
        </Card>
      ) : null}
    </View>
  );
}

/**
 * The part of the next photo that stays in sight, in layout units.
 */
const PEEK = 32;

const styles = StyleSheet.create({ column: { gap: space.item, marginTop: -space.item } });
